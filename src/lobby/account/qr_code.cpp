#include "lobby/account/qr_code.h"

#include "app/config/game_config.h"
#include "app/text/localization_system.h"
#include "engine/service/device.h"
#include "engine/service/http.h"

REGISTER_COMPONENT(QRCodeManager)

using plexaslib::GameConfig_PX;

void QRCodeManager::onCreate() {
  m_DownLoadURLText->text =
      text::format(LocalizationSystem::GetLocalizedValue("id_qrcode_address"), {GameConfig_PX::GetAPPURL()});
  start(SetupQRCode());
}

Routine QRCodeManager::SetupQRCode() {
  const Http r = http::get(GameConfig_PX::GetPXGlobalPopupPicURL() + "QRCode/Download.png", {}, 15);
  co_await r;
  const Ref<Picture> picture = r.status() == 200 ? Picture::decode(r.body(), "QRCode") : nullptr;
  if (picture)
    m_QRCodeImage->picture = picture;
  else
    log::write(log::Warning, "There is no picture of the download address: " + r.error());
}

void QRCodeManager::OnClickCopy() {
  host::copy(GameConfig_PX::GetAPPURL());
  m_copied->setActive(true);
}
