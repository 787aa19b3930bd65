#include "engine/service/Web.h"

#include "engine/service/InBackground.h"

#include <curl/curl.h>

#include <memory>

namespace engine {

namespace {

struct Body {
    std::string text;
    std::size_t sizeLimit;
};

// Taking fewer bytes than were offered makes curl end the transfer with CURLE_WRITE_ERROR.
std::size_t Append(const char* part, std::size_t size, std::size_t count, void* target) {
    Body& body = *static_cast<Body*>(target);
    if (size * count > body.sizeLimit - body.text.size()) return 0;
    body.text.append(part, size * count);
    return size * count;
}

int IsStopped(void* stop, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
    return static_cast<const std::stop_token*>(stop)->stop_requested();
}

}   // namespace

WebAnswer Fetch(const WebRequest& request, std::stop_token stop) {
    [[maybe_unused]] static const CURLcode isReady = curl_global_init(CURL_GLOBAL_DEFAULT);
    const std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> transfer(curl_easy_init(), &curl_easy_cleanup);
    std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> headers(nullptr, &curl_slist_free_all);
    for (const std::string& header : request.headers)
        headers.reset(curl_slist_append(headers.release(), header.c_str()));

    WebAnswer answer;
    Body body{.sizeLimit = request.sizeLimit};
    const auto set = [&](CURLoption option, auto value) { curl_easy_setopt(transfer.get(), option, value); };
    set(CURLOPT_URL, request.address.c_str());
    set(CURLOPT_PROTOCOLS_STR, "https");
    set(CURLOPT_HTTPHEADER, headers.get());
    set(CURLOPT_FOLLOWLOCATION, long{request.followsRedirects});
    set(CURLOPT_MAXREDIRS, 5L);
    set(CURLOPT_NOBODY, long{request.wantsNoText});
    if (request.form) set(CURLOPT_POSTFIELDSIZE, static_cast<long>(request.form->size()));
    if (request.form) set(CURLOPT_POSTFIELDS, request.form->c_str());
    if (!request.authorities.empty()) set(CURLOPT_CAINFO, request.authorities.c_str());
    set(CURLOPT_TIMEOUT, long{request.seconds});
    set(CURLOPT_NOSIGNAL, 1L);   // a signal would reach the wrong thread
    set(CURLOPT_WRITEFUNCTION, &Append);
    set(CURLOPT_WRITEDATA, &body);
    set(CURLOPT_NOPROGRESS, 0L);
    set(CURLOPT_XFERINFOFUNCTION, &IsStopped);
    set(CURLOPT_XFERINFODATA, &stop);

    if (const CURLcode result = curl_easy_perform(transfer.get()); result != CURLE_OK) {
        answer.error = result == CURLE_WRITE_ERROR
                           ? "the answer is longer than " + std::to_string(request.sizeLimit) + " bytes"
                           : curl_easy_strerror(result);
        return answer;
    }
    answer.text = std::move(body.text);
    long status = 0;
    curl_easy_getinfo(transfer.get(), CURLINFO_RESPONSE_CODE, &status);
    answer.status = static_cast<int>(status);
    return answer;
}

foundation::Task<WebAnswer> FetchLater(WebRequest request) {
    return InBackground<WebAnswer>(
        [request = std::move(request)](std::stop_token stop) { return Fetch(request, std::move(stop)); });
}

std::string PercentEncoded(const std::string& text) {
    const std::unique_ptr<char, decltype(&curl_free)> encoded(
        curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size())), &curl_free);
    return encoded.get();
}

foundation::Task<bool> IsOnline(std::string address) {
    if (address.empty()) {
        co_await foundation::NextFrame();
        co_return false;
    }
    const WebAnswer answer = co_await FetchLater({.address = std::move(address), .wantsNoText = true, .seconds = 3});
    co_return answer.IsGood();
}

}   // namespace engine
