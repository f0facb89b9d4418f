#pragma once

#include "engine/service/xml.h"

// The words of the loading screen and the rules that games show in their bars, from LoadingLabel_V2.xml.
//
//   DownloadLabel::loadingXml().find("/LoadingLabel/MultiTheme/High").text()
struct DownloadLabel {
  static eng::Xml loadingXml();  // none when the file can't be read
};
