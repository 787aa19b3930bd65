/*
 * Runs one HTTPS transfer per call with libcurl and reports the outcome in a WebAnswer: an error
 * text and status 0 if the transfer failed, else the status and the body, even for a 404. Fetch
 * sets up the transfer, Run drives it, and Append gathers the body up to its limit. FetchLater
 * puts the same blocking call in the background, and IsOnline builds on that.
 */
#include "engine/service/Web.h"

#include "engine/service/InBackground.h"

#include <curl/curl.h>

#include <algorithm>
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
    // The text never exceeds the limit, so the subtraction can't wrap. With a limit of 16 and 10
    // bytes held, a part of 6 is taken and one of 7 refused.
    if (size * count > body.sizeLimit - body.text.size()) return 0;
    body.text.append(part, size * count);
    return size * count;
}

// A stop ends the wait at once. curl_easy_perform would notice it only within a second.
CURLcode Run(CURL* transfer, const std::stop_token& stop) {
    const std::unique_ptr<CURLM, decltype(&curl_multi_cleanup)> transfers(curl_multi_init(), &curl_multi_cleanup);
    curl_multi_add_handle(transfers.get(), transfer);
    // Runs on the thread that asks for the stop. Declared after `transfers`, it is destroyed
    // first, and its destructor waits for a call in progress, so the handle to wake still exists.
    const std::stop_callback wake(stop, [&] { curl_multi_wakeup(transfers.get()); });
    // Stays the result if a stop ends the loop before curl reports the transfer's end.
    CURLcode result = CURLE_ABORTED_BY_CALLBACK;
    for (int running = 1; running > 0 && !stop.stop_requested();) {
        curl_multi_perform(transfers.get(), &running);
        if (running > 0) curl_multi_poll(transfers.get(), nullptr, 0, 1000, nullptr);
    }
    int left = 0;
    if (const CURLMsg* const end = curl_multi_info_read(transfers.get(), &left)) result = end->data.result;
    curl_multi_remove_handle(transfers.get(), transfer);
    return result;
}

}   // namespace

WebAnswer Fetch(const WebRequest& request, const std::stop_token& stop) {
    [[maybe_unused]] static const CURLcode isReady = curl_global_init(CURL_GLOBAL_DEFAULT);
    const std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> transfer(curl_easy_init(), &curl_easy_cleanup);
    std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> headers(nullptr, &curl_slist_free_all);
    for (const std::string& header : request.headers)
        headers.reset(curl_slist_append(headers.release(), header.c_str()));

    WebAnswer answer;
    Body body{.sizeLimit = request.sizeLimit};
    // curl_easy_setopt is variadic and reads numbers as long, so each number must be passed as
    // exactly that type.
    const auto set = [&](CURLoption option, auto value) { curl_easy_setopt(transfer.get(), option, value); };
    set(CURLOPT_URL, request.address.c_str());
    set(CURLOPT_PROTOCOLS_STR, "https");
    set(CURLOPT_HTTPHEADER, headers.get());
    set(CURLOPT_FOLLOWLOCATION, long{request.followsRedirects});
    set(CURLOPT_MAXREDIRS, 5L);
    set(CURLOPT_NOBODY, long{request.wantsNoText});
    // curl keeps only the pointer to the form, so the request must outlive Run. With the size
    // given, zero bytes in the form don't cut it short.
    if (request.form) set(CURLOPT_POSTFIELDSIZE, static_cast<long>(request.form->size()));
    if (request.form) set(CURLOPT_POSTFIELDS, request.form->c_str());
    if (!request.authorities.empty()) set(CURLOPT_CAINFO, request.authorities.c_str());
    // The end is a fixed moment, so time spent before this call counts too; an end already past
    // leaves 1 ms.
    const auto left = std::chrono::duration_cast<std::chrono::milliseconds>(request.end - WebTime::now());
    set(CURLOPT_TIMEOUT_MS, std::max(long{left.count()}, 1L));   // 0 would mean no end
    set(CURLOPT_QUICK_EXIT, 1L);                                 // don't wait for a name server that is silent
    set(CURLOPT_NOSIGNAL, 1L);                                   // a signal would reach the wrong thread
    set(CURLOPT_WRITEFUNCTION, &Append);
    set(CURLOPT_WRITEDATA, &body);

    if (const CURLcode result = Run(transfer.get(), stop); result != CURLE_OK) {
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
        [request = std::move(request)](const std::stop_token& stop) { return Fetch(request, stop); });
}

// "Blocks!A2:G" becomes "Blocks%21A2%3AG".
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
    // Redirects aren't followed, so a 301 already counts as online; a 404, or no answer within 3
    // seconds, doesn't.
    const WebAnswer answer = co_await FetchLater(
        {.address = std::move(address), .wantsNoText = true, .end = WebTime::now() + std::chrono::seconds(3)});
    co_return answer.IsGood();
}

}   // namespace engine
