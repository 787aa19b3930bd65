/*
 * Checks that Unpacker accepts its own samples and refuses bytes that are cut short, malformed or
 * nested too deeply. The first byte of an input tells what kind of value follows, so crafted
 * inputs carry that byte in front. Only the verdict of Accepts is compared.
 */
#include "tests/Hex.h"
#include "tests/fuzz/Unpacker.h"

#include <gtest/gtest.h>

using namespace VOSKFramework::Core;
using foundation::Bytes;

namespace {

// Appends the content as a binary with its length, then the tail. The head is taken by value
// because the result is built in it.
Bytes Wrapped(Bytes head, const Bytes& content, const Bytes& tail = {}) {
    foundation::PackWriter(head).Binary(content);
    head.insert(head.end(), tail.begin(), tail.end());
    return head;
}

TEST(UnpackingBadBytes, ValidSamplesAreAcceptedAndNoneThatIsCutOff) {
    Unpacker unpacker;
    for (const Bytes& sample : unpacker.Samples()) {
        EXPECT_TRUE(unpacker.Accepts(sample));
        // Entity samples are cut at sizes 1, 98, 195 and so on, the others at each size. Size 0 is
        // left out, so the kind byte is there in each cut.
        const std::size_t step = sample[0] == Unpacker::ofEntity ? 97 : 1;
        for (std::size_t size = 1; size < sample.size(); size += step)
            EXPECT_FALSE(unpacker.Accepts(std::span(sample).first(size)));
    }
}

TEST(UnpackingBadBytes, HostileBytesAreRefused) {
    Bytes deepPredicates(200'000, 0x91);
    deepPredicates.push_back(0x90);
    Bytes deepGraph = Hex("9E AD 97 4B 92 90 A0");
    // Built from the inside out, because a binary states its length and so its content must be
    // finished first. A hundred rounds give a hundred graphs around the innermost one.
    for (int depth = 0; depth < 100; ++depth)
        deepGraph = Wrapped(Hex("9E AD 97 4B 92 91 93 00"), Wrapped(Hex("CA EA E6 B0 91"), deepGraph), Hex("90 A0"));
    // The kind byte belongs to the outermost graph alone, so it goes on after the loop.
    deepGraph.insert(deepGraph.begin(), Unpacker::ofCustomRecord);

    const std::pair<const char*, Bytes> cases[]{
        {"a list that claims four billion elements", Hex("00 93 DD FF FF FF FF")},
        {"data that claims four gigabytes", Hex("02 92 44 91 C6 FF FF FF FF")},
        {"an unknown tag", Hex("02 92 CD 27 0F 90")},
        {"a text for a number", Hex("02 92 45 91 A1 31")},
        {"a timestamp beyond the calendar", Hex("02 92 CD 01 12 91 C7 0C FF 00 00 00 00 7F FF FF FF FF FF FF FF")},
        {"an unknown view", Hex("02 92 43 91 A2 2E 2E")},
        {"predicates nested without end", Wrapped(Hex("02 92 44 91"), deepPredicates)},
        {"graphs nested without end", deepGraph},
        {"a graph as a node", Hex("01 9E AD 97 4B 92 91 93 00 C4 07 9E AD 97 4B 92 90 A0 90 A0")},
        {"a filter longer than its masks", Hex("03 97 7F 91 00 91 00 91 00 91 00 91 00 91 00")},
    };
    Unpacker unpacker;
    for (const auto& [name, bytes] : cases) EXPECT_FALSE(unpacker.Accepts(bytes)) << name;
}

}   // namespace
