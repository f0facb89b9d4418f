#pragma once

#include "engine/core/json.h"
#include "vyrn/web/page_window.h"

namespace Vyrn {

// The kit's own web view: the platform's pages, and those of sign-ins and payments. Load one, then Show():
//
//   VyrnWebview& view = VyrnWebview::Inst();
//   view.LoadGift(frontendUrl, client.VyrnId(), client.VyrnToken(), {this, &Lobby::onGift}, true);
//   view.Show();
//
// It hides as soon as a page comes back to the client or says "VyrnClose".
class VyrnWebview : public PageWindow {
 public:
  // What the page says: as JSON where it is some, and as text.
  using GameJsCallback = Callback<void(const Json&, const std::string&)>;

  static VyrnWebview& Inst() { return VyrnObject::EnsureComponent<VyrnWebview>(); }

  void Hide() override;

  // onClosePressedUrl: where the view goes when the player closes it. Without a callback the last one stays.
  void LoadUrl(const std::string& url, GameJsCallback = {}, const std::string& onClosePressedUrl = "vyrn://");
  void LoadData(const std::string& html, GameJsCallback = {});
  // The whole screen: a page, or else the text of one. It ends by an address; what it says meanwhile goes nowhere.
  void LoadWithActivity(const std::string& url, const std::string& urlOnBackPressed, const std::string& data = "");

  void LoadBoard(const std::string& frontendUrl, GameJsCallback, const Json& parameters = {});
  void LoadGift(const std::string& frontendUrl, const std::string& vyrnId, const std::string& vyrnToken, GameJsCallback,
                bool showBackBtn);
  void LoadTimeLimitedEvent(const std::string& frontendUrl, const std::string& vyrnId, const std::string& vyrnToken,
                            GameJsCallback);
  void Load7DaySignIn(const std::string& frontendUrl, const std::string& vyrnId, const std::string& vyrnToken,
                      GameJsCallback);
  void LoadWebPay(const std::string& frontendUrl, const std::string& vyrnId, const std::string& vyrnToken,
                  GameJsCallback, const Json& extraData = {});
  void LoadEncodedUrl(const std::string& frontendUrl, const std::string& plainPath, const Json& dataToEncode,
                      GameJsCallback, const Json& extraParam = {});

 protected:
  void onAddress(const std::string& address) override;
  void onMessage(const std::string& message) override;
  void onClosed() override { load(m_closeUrl); }

 private:
  GameJsCallback m_gameJsCallback;
  std::string m_closeUrl;
};

}  // namespace Vyrn
