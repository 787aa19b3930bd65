// Encrypted requests to servers of the net, whose certificates are checked.
#pragma once

#include "foundation/Task.h"

#include <optional>
#include <stop_token>
#include <string>
#include <vector>

namespace engine {

struct WebRequest {
    std::string address;
    std::vector<std::string> headers;
    std::optional<std::string> form;   // sent along, with POST
    bool wantsNoText = false;          // HEAD
    int seconds = 20;                  // until it is given up
    std::string authorities;           // file of certificates to trust in place of the system's
};

struct WebAnswer {
    int status = 0;   // 0 when no answer came
    std::string text;
    std::string error;   // why none came
    bool IsGood() const { return status > 0 && status < 400; }
};

WebAnswer Fetch(const WebRequest& request, std::stop_token stop = {});   // holds up its caller
foundation::Task<WebAnswer> FetchLater(WebRequest request);

std::string PercentEncoded(const std::string& text);

// Asks for a page that is always there. Without an address nothing is sent, and the answer is no.
foundation::Task<bool> IsOnline(std::string address);

}   // namespace engine
