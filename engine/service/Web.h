// HTTPS requests, with certificate checks.
#pragma once

#include "foundation/Task.h"

#include <chrono>
#include <optional>
#include <stop_token>
#include <string>
#include <vector>

namespace engine {

using WebTime = std::chrono::steady_clock;

struct WebRequest {
    std::string address;
    std::vector<std::string> headers;
    std::optional<std::string> form;   // if set, the body of a POST
    bool wantsNoText = false;          // HEAD
    // An answer that is not complete by then is an error.
    WebTime::time_point end = WebTime::now() + std::chrono::seconds(20);
    std::string authorities;            // file of certificates to trust in place of the system's
    std::size_t sizeLimit = 16 << 20;   // bytes; a longer answer is an error
    bool followsRedirects = false;
};

struct WebAnswer {
    int status = 0;   // 0 when no answer came
    std::string text;
    std::string error;   // why no answer came
    bool IsGood() const { return status > 0 && status < 400; }
};

WebAnswer Fetch(const WebRequest& request, const std::stop_token& stop = {});   // blocks
foundation::Task<WebAnswer> FetchLater(WebRequest request);

std::string PercentEncoded(const std::string& text);

// Asks for a page that is always there. Without an address nothing is sent, and the result is false.
foundation::Task<bool> IsOnline(std::string address);

}   // namespace engine
