#include "http.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "crypt.h"
#include "server.h"
#include "words.h"

namespace backend {
namespace {

constexpr size_t largestHead = 64 << 10, largestBody = 4 << 20;

std::string lower(std::string_view text) {
  std::string out(text);
  for (char& c : out) c = char(std::tolower(c));
  return out;
}

bool isSecret(std::string_view name) {
  const std::string n = lower(name);
  for (const char* part : {"password", "token", "key", "invite"}) {
    if (n.find(part) != std::string::npos) return true;
  }
  return false;
}

void mask(nlohmann::ordered_json& value) {
  if (!value.is_structured()) return;
  for (auto& [name, v] : value.items()) {
    if (isSecret(name)) {
      v = "***";
    } else {
      mask(v);
    }
  }
}

std::map<std::string, std::string> fields(std::string_view form) {
  std::map<std::string, std::string> out;
  while (!form.empty()) {
    const auto field = form.substr(0, form.find('&'));
    form.remove_prefix(std::min(form.size(), field.size() + 1));
    const size_t eq = std::min(field.find('='), field.size());
    out[unescape(field.substr(0, eq), true)] = unescape(field.substr(std::min(eq + 1, field.size())), true);
  }
  return out;
}

}  // namespace

std::string unescape(std::string_view text, bool isForm) {
  std::string out;
  for (size_t i = 0; i < text.size(); ++i) {
    if (text[i] == '%' && i + 2 < text.size() && std::isxdigit(text[i + 1]) && std::isxdigit(text[i + 2])) {
      out += unhex(text.substr(i + 1, 2));
      i += 2;
    } else {
      out += isForm && text[i] == '+' ? ' ' : text[i];
    }
  }
  return out;
}

std::string masked(std::string_view body) {
  auto json = nlohmann::ordered_json::parse(body, nullptr, false);
  if (json.is_structured()) {
    mask(json);
    return json.dump();
  }
  if (body.find('=') == std::string_view::npos) return std::string(body.substr(0, 200));
  std::string out;
  for (auto& [name, value] : fields(body)) {
    out += (out.empty() ? "" : "&") + name + "=" + (isSecret(name) ? "***" : value);
  }
  return out;
}

std::map<std::string, std::string> Request::form() const { return fields(body); }

std::map<std::string, std::string> Request::queryFields() const { return fields(query); }

HttpLink::HttpLink(Server& server, int fd) : Conn(server.loop, fd), m_server(server) {}

void HttpLink::received(std::string& in) {
  for (Request request; isOpen() && take(in, request); request = {}) answer(request);
}

bool HttpLink::take(std::string& in, Request& r) {
  const size_t end = in.find("\r\n\r\n");
  if (end == std::string::npos) {
    if (in.size() > largestHead) throw std::length_error("an HTTP head without end");
    return false;
  }
  std::string_view head = std::string_view(in).substr(0, end);
  auto line = [&head] {
    const auto l = head.substr(0, head.find("\r\n"));
    head.remove_prefix(std::min(head.size(), l.size() + 2));
    return l;
  };
  const auto first = line();
  const size_t method = first.find(' '), target = first.find(' ', method + 1);
  if (target == std::string_view::npos) throw std::runtime_error("not HTTP");
  r.method = first.substr(0, method);
  const auto address = first.substr(method + 1, target - method - 1);
  r.path = unescape(address.substr(0, address.find('?')));
  if (const size_t q = address.find('?'); q != std::string_view::npos) r.query = address.substr(q + 1);
  while (!head.empty()) {
    const auto l = line();
    const size_t colon = std::min(l.find(':'), l.size());
    const size_t value = std::min(l.find_first_not_of(' ', colon + 1), l.size());
    r.headers[lower(l.substr(0, colon))] = l.substr(value);
  }

  const size_t length = r.headers.contains("content-length") ? std::stoul(r.headers["content-length"]) : 0;
  if (length > largestBody) throw std::length_error("an HTTP body of " + std::to_string(length));
  if (in.size() < end + 4 + length) {
    if (r.headers.contains("expect") && !m_isAwaited) write("HTTP/1.1 100 Continue\r\n\r\n");
    m_isAwaited = true;
    return false;
  }
  m_isAwaited = false;
  r.body = in.substr(end + 4, length);
  in.erase(0, end + 4 + length);
  return true;
}

void HttpLink::answer(const Request& request) {
  m_server.log("http<" + request.path, request.method + " " + masked(request.query) + " " + masked(request.body));
  Response response{"not here\n", 404};
  try {
    if (const auto wanted = request.headers.find("accept-language"); wanted != request.headers.end())
      speak(wanted->second);
    if (const Page* page = m_server.page(request.path)) response = (*page)(request);
  } catch (const std::exception& e) {
    m_server.log("error", request.path + ": " + e.what());
    response = {std::string(e.what()) + "\n", 400};
  }
  const std::string key = "http>" + request.path;
  auto fault = response.key.empty() ? std::nullopt : m_server.faults.take(response.key);
  if (!fault) fault = m_server.faults.take(key);
  const std::string act = fault ? fault->act : "";
  if (act == "drop") return m_server.log(key, "(not sent)");
  if (act == "close") {
    m_server.log(key, "(cut off)");
    return finish();
  }
  if (act == "silence") m_loop.silence(std::stod(fault->value));
  if (act == "status") response = {.body = "", .status = std::stoi(fault->value)};
  if (act == "body") response.body = fault->value;
  if (act == "damage" && !response.body.empty()) response.body[response.body.size() / 2] ^= 0x55;
  if (act == "pad") response.body.resize(std::stoul(fault->value), ' ');
  if (act == "cut") {
    send(request, response, std::stoul(fault->value));
    finish();
  } else if (act == "delay") {
    m_loop.after(std::stod(fault->value), weak_from_this(), [this, request, response] { send(request, response); });
  } else {
    send(request, response);
  }
}

void HttpLink::send(const Request& request, const Response& r, size_t kept) {
  const std::string key = "http>" + request.path;
  m_server.log(key, std::to_string(r.status) + ", " + std::to_string(r.body.size()) + " bytes");
  write("HTTP/1.1 " + std::to_string(r.status) + (r.status == 200 ? " OK" : " Fault") + "\r\nContent-Type: " + r.type +
        "\r\nContent-Length: " + std::to_string(r.body.size()) + "\r\n\r\n" + r.body.substr(0, kept));
}

}  // namespace backend
