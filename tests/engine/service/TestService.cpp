#include "tests/engine/service/TestService.h"

#include "foundation/Fields.h"
#include "foundation/Files.h"

#include <httplib.h>
#include <openssl/pem.h>
#include <openssl/rsa.h>
#include <openssl/x509v3.h>

#include <thread>

using foundation::Json;

namespace {

// The free function is a template argument, so the pointers carry no state for it, and auto
// accepts both the functions that return void and BIO_free, which returns int.
template <class T, auto Free> struct Deleter {
    void operator()(T* object) const { Free(object); }
};
using Key = std::unique_ptr<EVP_PKEY, Deleter<EVP_PKEY, &EVP_PKEY_free>>;
using Certificate = std::unique_ptr<X509, Deleter<X509, &X509_free>>;
using Memory = std::unique_ptr<BIO, Deleter<BIO, &BIO_free>>;

// The BIO hands out a pointer into its own buffer, without a terminating zero; the string copies
// it by size and so outlives the BIO.
std::string TextOf(const Memory& memory) {
    char* text = nullptr;
    const long size = BIO_get_mem_data(memory.get(), &text);
    return {text, static_cast<std::size_t>(size)};
}

Certificate CertifyThisMachine(const Key& key) {
    Certificate certificate(X509_new());
    X509* x509 = certificate.get();
    // Versions count from zero, so 2 means X.509 v3, the version that allows the extension added
    // below.
    X509_set_version(x509, 2);
    // Valid from a minute ago until an hour from now, so that a small difference in clocks does
    // not make it "not yet valid".
    X509_gmtime_adj(X509_getm_notBefore(x509), -60);
    X509_gmtime_adj(X509_getm_notAfter(x509), 3600);
    X509_set_pubkey(x509, key.get());
    X509_NAME* name = X509_get_subject_name(x509);
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("test"), -1, -1, 0);
    X509_set_issuer_name(x509, name);
    // Clients compare an IP host with the addresses in this extension, not with the common name,
    // so it has to match the host in Address().
    X509_EXTENSION* place = X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, "IP:127.0.0.1");
    X509_add_ext(x509, place, -1);
    // X509_add_ext has stored a copy, so this one is still ours to free.
    X509_EXTENSION_free(place);
    // Signing comes last because the signature covers all the fields set above.
    X509_sign(x509, key.get(), EVP_sha256());
    return certificate;
}

std::string FromBase64Url(std::string text) {
    std::ranges::replace(text, '-', '+');
    std::ranges::replace(text, '_', '/');
    // Taken before the padding is added, because EVP_DecodeBlock counts padding as zero bytes:
    // "YWI" gives 3 * 3 / 4 = 2, is padded to 4 characters, decodes to 3 bytes and is cut back to
    // 2.
    const std::size_t size = text.size() * 3 / 4;
    text.resize((text.size() + 3) / 4 * 4, '=');
    std::string bytes(text.size(), '\0');
    EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()), reinterpret_cast<const unsigned char*>(text.data()),
                    static_cast<int>(text.size()));
    bytes.resize(size);
    return bytes;
}

// The claims of a signed request; an error when the key has not signed them.
Json ReadSigned(const std::string& request, const Key& key) {
    // The signature covers the header and the claims in their encoded form, which is everything
    // before the last dot, so the text is verified as it came. Without a dot, end + 1 wraps round
    // to 0 and both parts are the whole text, which is left to the verification to reject.
    const auto end = request.rfind('.');
    const std::string content = request.substr(0, end), signature = FromBase64Url(request.substr(end + 1));
    const std::unique_ptr<EVP_MD_CTX, Deleter<EVP_MD_CTX, &EVP_MD_CTX_free>> context(EVP_MD_CTX_new());
    EVP_DigestVerifyInit(context.get(), nullptr, EVP_sha256(), nullptr, key.get());
    // The result is 1 for a match, 0 for a wrong signature and may be negative for other errors,
    // so only 1 counts.
    if (EVP_DigestVerify(context.get(), reinterpret_cast<const unsigned char*>(signature.data()), signature.size(),
                         reinterpret_cast<const unsigned char*>(content.data()), content.size()) != 1)
        throw std::runtime_error("Invalid JWT Signature.");
    return Json::parse(FromBase64Url(content.substr(content.find('.') + 1)));
}

}   // namespace

// The order of the members matters: the certificate is made from serverKey and the server from
// both, and they are destroyed in reverse. The port stays 0 until the constructor of TestService
// has bound it.
struct TestService::Parts {
    Key serverKey{EVP_EC_gen("P-256")}, accountKey{EVP_RSA_gen(2048)};
    Certificate certificate = CertifyThisMachine(serverKey);
    std::filesystem::path certificateFile;
    httplib::SSLServer server{certificate.get(), serverKey.get()};
    int port = 0;
    std::thread thread;

    // Reads the port when called, so token_uri is right only after binding. The e-mail is the same
    // for whichever key is passed, so a foreign key differs by its signature alone.
    std::string KeyFile(const Key& key) const {
        const Memory pem(BIO_new(BIO_s_mem()));
        PEM_write_bio_PrivateKey(pem.get(), key.get(), nullptr, nullptr, 0, nullptr, nullptr);
        return Json{{"type", "service_account"},
                    {"client_email", "reader@test"},
                    {"private_key", TextOf(pem)},
                    {"token_uri", "https://127.0.0.1:" + std::to_string(port) + "/token"}}
            .dump();
    }
};

TestService::TestService(const std::filesystem::path& folder) : parts(new Parts) {
    parts->certificateFile = folder / "certificate.pem";
    const Memory pem(BIO_new(BIO_s_mem()));
    PEM_write_bio_X509(pem.get(), parts->certificate.get());
    foundation::WriteFile(parts->certificateFile, TextOf(pem));

    const auto refuse = [](httplib::Response& answer, int status, const Json& why) {
        answer.status = status;
        answer.set_content(why.dump(), "application/json");
    };
    // Runs before the routes and holds a request for as long as isSilent is set; Unhandled then
    // passes it on to its route.
    parts->server.set_pre_routing_handler([this](const httplib::Request&, httplib::Response&) {
        while (isSilent) std::this_thread::sleep_for(std::chrono::milliseconds(5));
        return httplib::Server::HandlerResponse::Unhandled;
    });
    // Copies refuse, since the local lambda is gone by the time a request arrives. A bad
    // signature, malformed JSON or a claim missing in at() all end in the same catch and become a
    // 400.
    parts->server.Post("/token", [=, this](const httplib::Request& request, httplib::Response& answer) {
        try {
            const Json claims = ReadSigned(request.get_param_value("assertion"), parts->accountKey);
            const auto now = std::time(nullptr);
            if (request.get_param_value("grant_type") != "urn:ietf:params:oauth:grant-type:jwt-bearer" ||
                claims.at("iss") != "reader@test" || claims.at("scope") != "read-only" ||
                claims.at("aud") != Address() + "/token" || claims.at("iat") > now || claims.at("exp") <= now)
                throw std::runtime_error("Wrong claims.");
            // The first token is "token-1". The rows route compares with the current count, so
            // giving out a token ends the one before it; tokenSeconds is only told to the client
            // and is not enforced here.
            const std::string token = "token-" + std::to_string(++tokens);
            answer.set_content(Json{{"access_token", token}, {"expires_in", tokenSeconds.load()}}.dump(),
                               "application/json");
        } catch (const std::exception& error) {
            refuse(answer, 400, {{"error", "invalid_grant"}, {"error_description", error.what()}});
        }
    });
    parts->server.Get("/documents/balance/values/(.+)", [=, this](const httplib::Request& request,
                                                                  httplib::Response& answer) {
        if (request.get_header_value("Authorization") != "Bearer token-" + std::to_string(tokens) ||
            request.get_header_value("User-Agent") != "tower tests")
            return refuse(answer, 401, {{"error", {{"message", "Not authorised."}}}});
        // A space is legal before a JSON value, so the client keeps waiting for the rest. The
        // write fails once the client has gone, and that ends the answer.
        if (areRowsEndless)
            return answer.set_chunked_content_provider("application/json", [](std::size_t, httplib::DataSink& sink) {
                std::this_thread::sleep_for(std::chrono::milliseconds(20));
                return sink.write(" ", 1);   // until nobody listens
            });
        const auto found = ranges.find(request.matches[1]);
        if (found == ranges.end()) return refuse(answer, 400, {{"error", {{"message", "Unable to parse range."}}}});
        Json table{{"range", found->first}, {"majorDimension", "ROWS"}};
        // A range without rows is answered without the "values" key instead of with an empty list.
        if (!found->second.empty()) table["values"] = found->second;
        answer.set_content(table.dump(), "application/json");
    });
    parts->server.Get("/page", [](const httplib::Request&, httplib::Response& answer) {
        answer.set_content(std::string(100'000, 'x'), "text/plain");
    });
    // The system picks a free port. Binding before the thread starts makes Address() and the key
    // files valid as soon as the constructor returns.
    parts->port = parts->server.bind_to_any_port("127.0.0.1");
    parts->thread = std::thread([this] { parts->server.listen_after_bind(); });
    while (!parts->server.is_running()) std::this_thread::yield();   // or it could not be stopped
}

// The flag is cleared first, because a request held by the pre-routing handler would keep the
// server from finishing. Then stop ends listen_after_bind, and the thread is joined before parts
// is destroyed, as destroying a joinable thread would terminate the program.
TestService::~TestService() {
    isSilent = false;
    parts->server.stop();
    parts->thread.join();
}

std::string TestService::Address() const { return "https://127.0.0.1:" + std::to_string(parts->port); }
std::string TestService::CertificateFile() const { return parts->certificateFile; }
std::string TestService::AccountKey() const { return parts->KeyFile(parts->accountKey); }
// Makes a new RSA key at each call, so its requests carry the right claims and fail in ReadSigned.
std::string TestService::ForeignKey() const { return parts->KeyFile(Key(EVP_RSA_gen(2048))); }
