#pragma once

#include "engine/core/json.h"

namespace Vyrn {

// What the platform's record of the current version means for this client, and whether the client is new here.
struct VersionControl {
  ENUM(VersionResult, int32_t, Ignore, Patch, MentionPatch, ForcePatch, DenyAccess)
  ENUM(VersionCalcUserReaction, int32_t, Download, NoDownload, MentionDownload, MentionNoDownload)

  // Versions are two to four numbers with points between; throws on anything else. 1.2 is older than 1.2.0.
  static int VersionCompare(std::string_view old_ver, std::string_view new_ver);  // 1: the first is older; else -1
  static VersionResult CheckVersionLogic(std::string_view current_ver, const eng::Json& ver_data);

  static bool isTriggeredInstall();        // false only when it is asked for the first time on this device
  static bool isTriggeredVersionUpdate();  // once after each update of the client

  // What the player did about an update, for the platform.
  static eng::Json getVersionCalcCMDData(std::string_view channel_id, std::string_view version,
                                         VersionCalcUserReaction);
};

}  // namespace Vyrn
