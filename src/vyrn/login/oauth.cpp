/*
 * Signs requests with HMAC-SHA1 as OAuth 1.0a wants it and takes apart the forms that come back.
 * get() and post() add a new nonce and the current second, and header() signs the method, the
 * address without its query, and all values in the order of their names. That order comes from the
 * map behind Values, so an unordered one would break the signature. What is sent must be escaped
 * just as it was signed.
 */
#include "vyrn/login/oauth.h"

#include "engine/service/crypto.h"

namespace Vyrn {

namespace {

// Expects names and values that are already escaped, or a "&" inside one would split it.
std::string joined(const OAuth::Values& values) {
  std::string all;
  for (const auto& [key, value] : values) all += (all.empty() ? "" : "&") + key + "=" + value;
  return all;
}

// "ask%2F1" gives "ask/1" and "Ann+B" gives "Ann B". A "%" without two hex digits behind it stays
// as it is.
std::string unescaped(std::string_view text) {
  std::string out;
  for (size_t i = 0; i < text.size(); ++i) {
    const std::string digits(text.substr(std::min(i + 1, text.size()), 2));
    if (text[i] == '%' && digits.size() == 2 && std::isxdigit(uint8_t(digits[0])) &&
        std::isxdigit(uint8_t(digits[1]))) {
      out += char(std::stoi(digits, nullptr, 16));
      i += 2;
    } else {
      out += text[i] == '+' ? ' ' : text[i];
    }
  }
  return out;
}

}  // namespace

std::string OAuth::header(const std::string& method, const std::string& address, const Values& query,
                          Values oauthValues, const std::string& nonce, int64_t unixSecs) const {
  // insert() leaves what is already there, so a value that the caller gave under one of these
  // names stays.
  oauthValues.insert({{"oauth_consumer_key", consumerKey},
                      {"oauth_nonce", nonce},
                      {"oauth_signature_method", "HMAC-SHA1"},
                      {"oauth_timestamp", std::to_string(unixSecs)}});
  if (!token.empty()) oauthValues.insert({"oauth_token", token});
  Values all;
  for (const auto& [key, value] : query) all[http::escape(key)] = http::escape(value);
  for (const auto& [key, value] : oauthValues) all[key] = http::escape(value);
  // The values are escaped a second time as part of the whole: a "/" becomes "%2F" and then
  // "%252F".
  const std::string base = method + "&" + http::escape(address) + "&" + http::escape(joined(all));
  // The "&" stays even while there is no token secret, as in the first request of a sign-in.
  const std::string key = http::escape(consumerSecret) + "&" + http::escape(tokenSecret);
  // Added only after the text to sign is complete, since the signature can't cover itself.
  oauthValues["oauth_signature"] = crypto::base64(crypto::hmac(crypto::Sha1, key, base));

  std::string line;
  for (const auto& [name, value] : oauthValues)
    line += (line.empty() ? "OAuth " : ", ") + name + "=\"" + http::escape(value) + "\"";
  return line;
}

Http OAuth::get(const std::string& path, const Values& values) const {
  Values query;
  for (const auto& [key, value] : values) query[http::escape(key)] = http::escape(value);
  // header() gets the values unescaped because it escapes them itself; the escaped `query` is for
  // the address only.
  const std::string signature =
      header("GET", url + path, values, {}, crypto::hex(crypto::random(16)), Clock::unixMs() / 1000);
  return http::get(url + path + "?" + joined(query), {{"Authorization", signature}});
}

Http OAuth::post(const std::string& path, const Values& oauthValues) const {
  // The extra values travel in the header alone, so both the address and the body go without them.
  const std::string signature =
      header("POST", url + path, {}, oauthValues, crypto::hex(crypto::random(16)), Clock::unixMs() / 1000);
  return http::post(url + path, "", {{"Authorization", signature}});
}

OAuth::Values OAuth::parse(std::string_view form) {
  Values all;
  while (!form.empty()) {
    const std::string_view part = form.substr(0, form.find('&'));
    // Takes the "&" along, and no more than is left behind the last part. A part without "=" is
    // passed over, and a repeated name keeps its last value.
    form.remove_prefix(std::min(part.size() + 1, form.size()));
    const size_t equals = part.find('=');
    if (equals != part.npos) all[unescaped(part.substr(0, equals))] = unescaped(part.substr(equals + 1));
  }
  return all;
}

}  // namespace Vyrn
