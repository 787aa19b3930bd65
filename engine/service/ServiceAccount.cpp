/*
 * Gets access tokens for a service account: it signs a request with the account's private key,
 * exchanges it for a token and keeps that until shortly before it expires. The constructor reads
 * the key file once. Token is the way in: under a lock it returns the kept token or calls Renew,
 * which sends what SignedRequest builds and reads the reply with ReadAnswer. The token, its expiry
 * and the last failure are shared between callers, so they may be touched only under that lock.
 */
#include "engine/service/ServiceAccount.h"

#include "engine/service/Web.h"
#include "foundation/Fields.h"

#include <openssl/evp.h>
#include <openssl/pem.h>

#include <algorithm>
#include <ctime>

namespace engine {

using foundation::DataError;
using foundation::Json;

namespace {

std::string Base64Url(std::string_view bytes) {
    // Four characters for every three bytes begun, and one for the null that OpenSSL writes behind
    // them. Two bytes need 4 + 1: "ab" becomes "YWI=" and a null.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
    const auto* data = reinterpret_cast<const unsigned char*>(bytes.data());
    EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), data, static_cast<int>(bytes.size()));
    // Cuts the padding, or just the null if there is none, so "YWI=" becomes "YWI". The length 2
    // is given because the null would otherwise end the search set.
    text.resize(text.find_first_of(std::string_view("=\0", 2)));
    std::ranges::replace(text, '+', '-');
    std::ranges::replace(text, '/', '_');
    return text;
}

std::string Sign(const std::string& text, evp_pkey_st* key) {
    const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> context(EVP_MD_CTX_new(), &EVP_MD_CTX_free);
    const auto* data = reinterpret_cast<const unsigned char*>(text.data());
    // This is the largest size a signature can have; the signing call sets `size` to the real one.
    std::string signature(static_cast<std::size_t>(EVP_PKEY_get_size(key)), '\0');
    std::size_t size = signature.size();
    if (EVP_DigestSignInit(context.get(), nullptr, EVP_sha256(), nullptr, key) != 1 ||
        EVP_DigestSign(context.get(), reinterpret_cast<unsigned char*>(signature.data()), &size, data, text.size()) !=
            1)
        throw std::runtime_error("the service account's key can't sign");
    signature.resize(size);
    return signature;
}

int NoPassword(char*, int, int, void*) { return 0; }   // or OpenSSL asks for one on the terminal

// The parser's message is dropped, as it might quote the text. Callers treat null like any other
// JSON that isn't an object.
Json ParsedOrNull(std::string_view text) try {
    return foundation::ParseJson(text, foundation::Where("the text"));
} catch (const DataError&) {
    return nullptr;
}

// The service's own words stay out of the log: they may repeat the token or the signed request.
std::string_view LikelyCause(int status) {
    switch (status) {
        case 400:
        case 401:
            return ": the sheet's name, the range or the account's key is wrong";
        case 403:
            return ": the document isn't shared with the account";
        case 404:
            return ": there is no such document";
        case 429:
            return ": it was asked too often";
        default:
            return "";
    }
}

}   // namespace

Json ReadAnswer(const WebAnswer& answer) {
    // Status 0 comes with an error text of its own instead of an answer. A good status with a body
    // that isn't a JSON object fails further down, for example as "the service answers 200".
    if (answer.status == 0) throw std::runtime_error(answer.error);
    Json json = ParsedOrNull(answer.text);
    if (answer.IsGood() && json.is_object()) return json;
    throw std::runtime_error("the service answers " + std::to_string(answer.status) +
                             std::string(LikelyCause(answer.status)));
}

void ServiceAccount::DeleteKey::operator()(evp_pkey_st* key) const { EVP_PKEY_free(key); }

ServiceAccount::ServiceAccount(const std::string& keyFile, std::string scope, std::string authorities)
    : scope(std::move(scope)), authorities(std::move(authorities)) {
    // No error message may quote the key file: it is secret.
    const Json json = ParsedOrNull(keyFile);
    // Text that isn't a JSON object fails like an object without the field, and the message names
    // only the field.
    const auto read = [&](const char* field) {
        const auto found = json.is_object() ? json.find(field) : json.end();
        if (found == json.end() || !found->is_string())
            throw DataError(std::string("the service account's key has no text \"") + field + "\"");
        return found->get<std::string>();
    };
    name = read("client_email");
    tokenAddress = read("token_uri");
    const std::string pem = read("private_key");
    // The BIO reads from the memory of `pem` without copying it, so `pem` must live at least as
    // long.
    const std::unique_ptr<BIO, decltype(&BIO_free)> source(BIO_new_mem_buf(pem.data(), static_cast<int>(pem.size())),
                                                           &BIO_free);
    key.reset(PEM_read_bio_PrivateKey(source.get(), nullptr, &NoPassword, nullptr));
    if (!key) throw DataError("the service account's \"private_key\" can't be read");
}

std::string ServiceAccount::SignedRequest() const {
    const std::time_t now = std::time(nullptr);   // real time, not the game's simulated clock
    const Json header = {{"alg", "RS256"}, {"typ", "JWT"}};
    const Json claims = {{"iss", name}, {"scope", scope}, {"aud", tokenAddress}, {"iat", now}, {"exp", now + 3600}};
    // The signature covers exactly these characters, dot included, so the parts must be sent as
    // they were signed and not be serialised again.
    const std::string content = Base64Url(header.dump()) + "." + Base64Url(claims.dump());
    return content + "." + Base64Url(Sign(content, key.get()));
}

void ServiceAccount::Renew(WebTime::time_point end, const std::stop_token& stop) {
    const std::string grant = PercentEncoded("urn:ietf:params:oauth:grant-type:jwt-bearer");
    const Json answer = ReadAnswer(Fetch({.address = tokenAddress,
                                          .form = "grant_type=" + grant + "&assertion=" + SignedRequest(),
                                          .end = end,
                                          .authorities = authorities},
                                         stop));
    token = answer.at("access_token").get<std::string>();
    constexpr std::chrono::seconds margin(60);   // so that no token expires in transit
    // A lifetime of 3600 seconds gives 3540 in use. If the field is missing the expiry lies 60
    // seconds in the past: this token still serves the calls that waited for it, and a later call
    // renews.
    expiry = WebTime::now() + std::chrono::seconds(answer.value("expires_in", 0)) - margin;
}

std::string ServiceAccount::Token(WebTime::time_point end, const std::stop_token& stop) {
    const auto begin = WebTime::now();
    std::unique_lock lock(mutex, std::defer_lock);
    // Another caller may hold the lock for a whole request. Waiting in short steps lets this one
    // notice a stop or its own deadline meanwhile.
    while (!lock.try_lock_for(std::chrono::milliseconds(10))) {
        if (stop.stop_requested()) throw std::runtime_error("nobody waits for it any more");
        if (WebTime::now() >= end) throw std::runtime_error("Timeout was reached");
    }
    // Reads that begin together share one renewal, however short its token lives, and fail together.
    if (renewed < begin && expiry <= begin) {
        // Otherwise an earlier failure would be thrown again after a renewal that succeeds.
        failure = nullptr;
        try {
            Renew(end, stop);
        } catch (...) {
            failure = std::current_exception();
        }
        // Set after a failure too. If one caller renews from second 4 to 6, another that began at
        // 5 finds 6 here and takes the same token or error. One that begins at 7 after a failure
        // tries again, since the expiry hasn't moved.
        renewed = WebTime::now();
    }
    if (failure) std::rethrow_exception(failure);
    return token;
}

}   // namespace engine
