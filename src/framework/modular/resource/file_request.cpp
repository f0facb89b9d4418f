#include "framework/modular/resource/file_request.h"

#include "engine/service/store.h"
#include "framework/modular/core/file_helper.h"

namespace plexaMobile::Resource {

FileRequest::FileRequest(std::string_view pathOrUrl) : m_url(Utils::FileHelper::GetUri(pathOrUrl)) {
  constexpr std::string_view kLocal = "file://";
  m_local = m_url.starts_with(kLocal);
  if (!m_local) {
    m_http = http::get(m_url, {}, 30, http::kDownload);
    return;
  }
  try {
    m_bytes = files::read(m_url.substr(kLocal.size(), m_url.rfind('?') - kLocal.size()));
  } catch (const Error& e) {
    m_error = e.what();
  }
}

std::string FileRequest::uncached(std::string_view pathOrUrl) {
  return Utils::FileHelper::GetUri(pathOrUrl) + breaksCaches();
}

std::string FileRequest::error() const {
  if (m_local) return m_error;
  return m_http.status() >= 400 ? "HTTP " + std::to_string(m_http.status()) : m_http.error();
}

}  // namespace plexaMobile::Resource
