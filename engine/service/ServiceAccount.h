// Authenticates to a web service: a request signed with the account's key is exchanged for a token, which represents
// the account until it expires. Neither key nor token is ever logged.
#pragma once

#include "engine/service/Web.h"
#include "foundation/FieldTable.h"

#include <exception>
#include <memory>
#include <mutex>
#include <stop_token>
#include <string>

struct evp_pkey_st;

namespace engine {

// Parses a service's JSON answer. Throws with its status if the request failed.
foundation::Json ReadAnswer(const WebAnswer& answer);

class ServiceAccount {
public:
    // Takes the content of the key file. The scope is what the token allows.
    ServiceAccount(const std::string& key, std::string scope, std::string authorities);

    // Returns a valid token, fetching one if needed. Thread-safe.
    std::string Token(WebTime::time_point end, const std::stop_token& stop);

private:
    struct DeleteKey {
        void operator()(evp_pkey_st* key) const;
    };

    std::string SignedRequest() const;
    void Renew(WebTime::time_point end, const std::stop_token& stop);

    std::string name, tokenAddress, scope, authorities;
    std::unique_ptr<evp_pkey_st, DeleteKey> key;
    std::timed_mutex mutex;
    std::string token;
    std::exception_ptr failure;   // of the last renewal, if it failed
    WebTime::time_point renewed, expiry;
};

}   // namespace engine
