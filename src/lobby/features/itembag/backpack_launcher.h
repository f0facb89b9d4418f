#pragma once

#include "lobby/features/feature_launcher.h"

// The item bag: an icon that opens a page of the platform, as far as a record of settings allows. The record is a
// fixed one that keeps the bag shut, so the platform is never asked.
class BackpackLauncher : public FeatureLauncher {
 public:
  void OnGetBagSetting(const Json&);

  Ref<Object> m_BackpackIconPrefab;
  FIELDS_ON(FeatureLauncher, m_BackpackIconPrefab)

 protected:
  void onLoginStarts() override { debugLine("Backpack DoInitNetwork"); }
  void onNetworkReady() override;
  void onAnySceneLoad() override;

 private:
  void SendBackpackSettingCmd();
  void OnClickIcon();
};
