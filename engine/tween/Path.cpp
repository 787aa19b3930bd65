/*
 * Flattens the line through the points into short straight steps and records how far along each
 * one lies. At turns a share into a distance and blends the two steps around it, so equal shares
 * cover equal lengths however unevenly the Bezier's own parameter runs. Without points At gives
 * the origin.
 */
#include "engine/tween/Path.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace engine {

Path::Path(const std::vector<glm::vec3>& points, PathType type) {
    if (points.empty()) return;
    // The tangent is half the line between the neighbours, and a control point lies a third of it
    // away: a sixth. With 0 the piece is straight.
    const float bend = type == PathType::Linear ? 0 : 1 / 6.f;
    steps.push_back(points.front());
    distances.push_back(0);
    for (std::size_t i = 0; i + 1 < points.size(); ++i) {
        // A cubic Bezier to the next point; the tangent at each point is parallel to the line between its neighbours.
        const glm::vec3 &a = points[i], &b = points[i + 1];
        const glm::vec3 afterA = a + (b - points[i > 0 ? i - 1 : i]) * bend;
        const glm::vec3 beforeB = b - (points[std::min(i + 2, points.size() - 1)] - a) * bend;
        constexpr int pieces = 10;
        for (int piece = 1; piece <= pieces; ++piece) {
            const float t = static_cast<float>(piece) / pieces, rest = 1 - t;
            const glm::vec3 step =
                rest * rest * rest * a + 3 * rest * rest * t * afterA + 3 * rest * t * t * beforeB + t * t * t * b;
            distances.push_back(distances.back() + glm::distance(steps.back(), step));
            steps.push_back(step);
        }
    }
}

glm::vec3 Path::At(float share) const {
    if (steps.empty()) return glm::vec3(0);
    const float distance = share * distances.back();
    // Repeated points give equal distances; upper_bound passes them all, so the division below is
    // never by 0.
    const auto next = std::ranges::upper_bound(distances, distance);
    if (next == distances.begin()) return steps.front();
    if (next == distances.end()) return steps.back();
    const auto i = next - distances.begin();
    return glm::mix(steps[i - 1], steps[i], (distance - next[-1]) / (next[0] - next[-1]));
}

glm::vec3 JumpAt(const glm::vec3& from, const glm::vec3& to, float power, float share) {
    // At share 0.5 the factor is 4 * 0.5 * 0.5 = 1, the arc's peak.
    return glm::mix(from, to, share) + glm::vec3(0, 4 * power * share * (1 - share), 0);
}

}   // namespace engine
