// Who the program is to a service on the net: a signed request with the account's key buys a token, which stands for
// the account until it runs out. Neither of them is ever logged.
#pragma once

#include "foundation/FieldTable.h"

#include <chrono>
#include <exception>
#include <memory>
#include <mutex>
#include <stop_token>
#include <string>

struct evp_pkey_st;

namespace engine {

struct WebAnswer;

// What a service sent, or an error with its reason.
foundation::Json ReadAnswer(const WebAnswer& answer);

class ServiceAccount {
public:
    // Takes the content of the key file. The scope is what the token allows.
    ServiceAccount(const std::string& key, std::string scope, std::string authorities);

    // A good one, fetched when there is none. Called from any thread.
    std::string Token(const std::stop_token& stop);

private:
    using Time = std::chrono::steady_clock;
    struct DeleteKey {
        void operator()(evp_pkey_st* key) const;
    };

    std::string SignedRequest() const;
    void Renew(const std::stop_token& stop);

    std::string name, tokenAddress, scope, authorities;
    std::unique_ptr<evp_pkey_st, DeleteKey> key;
    std::timed_mutex mutex;
    std::string token;
    Time::time_point end, failed;
    std::exception_ptr failure;
};

}   // namespace engine
