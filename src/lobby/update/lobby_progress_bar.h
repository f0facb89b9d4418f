#pragma once

#include <memory>

#include "engine/engine.h"

struct PiecedFile;

// Downloads a newer client on the login screen, from the template account/update, and hands it to the system's
// installer. CheckVersion starts it when the player wants the new version.
class LobbyProgressBar : public Component {
 public:
  void DownloadFile(const std::string& package, const std::string& version, const std::string& product);
  FIELDS(m_goPanel, m_title, m_PercentLabel, m_imgLoadingBarRed)

 protected:
  void onCreate() override;
  void onUpdate() override;
  void onDestroy() override;

 private:
  Routine bring(std::shared_ptr<PiecedFile>, std::string version);
  void install(const std::string& file);
  void endWith(std::string_view words);

  Ref<Object> m_goPanel;
  Ref<Label> m_title, m_PercentLabel;
  Ref<Image> m_imgLoadingBarRed;
  std::shared_ptr<PiecedFile> m_download;
};
