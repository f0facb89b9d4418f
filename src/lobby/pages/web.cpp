#include "lobby/pages/web.h"

#include "app/download/local_texture_file_io.h"
#include "engine/service/device.h"

Http postForm(std::string_view url, const FormFields& fields, http::Headers headers, double limit) {
  std::string form;
  for (const auto& [name, value] : fields)
    form += (form.empty() ? "" : "&") + http::escape(name) + "=" + http::escape(value);
  headers["Content-Type"] = "application/x-www-form-urlencoded";
  return http::post(url, form, headers, limit);
}

static std::string problemOf(const Http& request) {
  return request.error().empty() ? text::format("status {0}", {request.status()}) : request.error();
}

Json jsonOf(const Http& request) {
  if (request.status() != 200) throw Error(problemOf(request));
  return Json::parse(request.body());
}

void openPage(const std::string& url) {
  if (url.starts_with("https://") || url.starts_with("http://"))
    host::browse(url);
  else
    log::write(log::Warning, "A link leads to no page: " + url.substr(0, url.find('?')));
}

Routine loadPicture(WebPicture source, Ref<Picture>* to) {
  const bool isKept = !source.folder.empty();
  if (isKept) *to = LocalTextureFileIO::LoadTextureFromFile(source.file, source.folder);
  if (*to) co_return;
  const Http request = http::get(source.url, {}, source.limit, http::kPicture);
  co_await request;
  if (request.status() == 200) *to = Picture::decode(request.body(), source.file);
  if (!*to)
    log::write(log::Warning, "No picture came from " + source.url + ": " + problemOf(request));
  else if (isKept)
    LocalTextureFileIO::SaveTextureToFile(request.body(), source.file, source.folder);
}
