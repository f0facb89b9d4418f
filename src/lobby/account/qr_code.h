#pragma once

#include "engine/engine.h"

// Where the client is to be had, for somebody else's phone: as a picture to be scanned and as an address to be copied.
// From the template account/qr_code; the lobby's menu opens it.
class QRCodeManager : public Component {
 public:
  void OnClickCopy();
  void OnClickClose() { object().destroy(); }
  FIELDS(m_QRCodeImage, m_DownLoadURLText, m_copied)
  METHODS(OnClickCopy, OnClickClose)

 protected:
  void onCreate() override;

 private:
  Routine SetupQRCode();
  Ref<Image> m_QRCodeImage;
  Ref<Label> m_DownLoadURLText;
  Ref<Object> m_copied;  // tells that it was done
};
