#include "app/top/show_msg_mask_dn.h"

#include "app/top/top_view_model.h"

std::string pX_ShowMsgMaskDN::getDN(std::string_view url) {
  url.remove_prefix(std::min(url.size(), std::string_view("http://").size()));
  url.remove_prefix(std::min(url.size(), url.find_first_not_of('/')));  // of "https://" one is left
  return url.empty() ? "DN not found!" : std::string(url.substr(0, url.find('/')));
}

std::string pX_ShowMsgMaskDN::masked(std::string str, std::string_view url) {
  const std::string server = getDN(url), host = server.substr(0, server.find(':'));
  for (const std::string& name : {server, host})
    for (size_t at = 0; !name.empty() && (at = str.find(name, at)) != str.npos;) str.erase(at, name.size());
  return str;
}

void pX_ShowMsgMaskDN::ShowMsgMaskDN(std::string str, std::string_view url) {
  using Top = TopViewModel;
  Top::Instance().ShowMessageUI(Top::MessageUI_Priority::Critical, Top::MessageUI_BtnType::OnlyConfirm,
                                masked(std::move(str), url));
}
