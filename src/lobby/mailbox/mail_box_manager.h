#pragma once

#include "engine/engine.h"

namespace MailBox {

// Stands in the lobby: makes the mailbox's window from the operator's bundle, and is the top bar's mail icon with its
// hint, which shows until the player has opened the mailbox once. Without that bundle there is no icon.
class MailBoxManager : public Component {
 protected:
  void onStart() override;

 private:
  void load();
  void showIcon();
  void OnClickBtn();
  void SetHintShow();
  Ref<Object> m_MailHintObj;
  bool m_HasShowMailHint = false;
};

}  // namespace MailBox
