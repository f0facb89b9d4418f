#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "loop.h"

namespace backend {

class Server;

struct Request {
  std::string method, path, query, body;
  std::map<std::string, std::string> headers;  // names in small letters

  std::map<std::string, std::string> form() const;  // the body's fields
  std::map<std::string, std::string> queryFields() const;
};

struct Response {
  std::string body;
  int status = 200;
  std::string type = "text/plain; charset=utf-8";
  std::string key{};  // a name by which a fault may aim at it, beside its path
};

using Page = std::function<Response(const Request&)>;

// One client's connection to the web server; it serves what Server::serve was given.
class HttpLink : public Conn {
 public:
  HttpLink(Server& server, int fd);

 protected:
  void received(std::string& in) override;

 private:
  bool take(std::string& in, Request&);
  void answer(const Request&);
  void send(const Request&, const Response&, size_t kept = std::string::npos);  // kept: of the promised body

  Server& m_server;
  bool m_isAwaited = false;  // the client was told to go on with its body
};

std::string unescape(std::string_view text, bool isForm = false);  // %41, and + for a blank in forms
std::string masked(std::string_view body);  // JSON or form fields, without what passwords, tokens and keys hold

}  // namespace backend
