#pragma once

#include "engine/engine.h"
#include "engine/service/http.h"

namespace plexaMobile::Resource {

// Fetches a file from a server, or from below the client's folder. An answer with an error status is a failure.
class FileRequest {
 public:
  explicit FileRequest(std::string_view pathOrUrl);
  static std::string uncached(std::string_view pathOrUrl);  // with a query that no cache has seen
  ~FileRequest() { m_http.cancel(); }
  FileRequest(const FileRequest&) = delete;

  const std::string& url() const { return m_url; }
  bool done() const { return m_http.done(); }
  float progress() const { return done() ? 1 : m_http.progress(); }
  std::string error() const;  // once it is done; "": none
  const std::string& bytes() const { return m_local ? m_bytes : m_http.body(); }

 private:
  std::string m_url, m_bytes, m_error;
  Http m_http;
  bool m_local = false;
};

}  // namespace plexaMobile::Resource
