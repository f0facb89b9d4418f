#pragma once

#include "engine/engine.h"

namespace eng {
struct Video;
}

// Brings the films that some slots play from the content server, one at a time, and keeps them. Beside each lies its
// check number, which is asked for anew at each start; a film that doesn't fit it is fetched again.
//
//   m_films->StartDownLoad("Yeskar_Stage");
//   if (m_films->load(m_video, "Yeskar_Stage")) m_video->play();  // else something takes its place
class pX_MovieDownload : public Component {
 public:
  static constexpr const char* DEF_DOWNLOAD_ERROR = "Download Movie has problem";

  void StartDownLoad(const std::string& MovieName);
  bool IsMovieExist() const { return m_bMovieExist; }         // the latest one is here, whole
  static std::string GetPath();                               // of the folder, with a slash at the end
  bool load(Ref<Video>, const std::string& MovieName) const;  // false: it is not here, or this device can't show it

  Ref<Label> m_txtStatus;  // there may be none
  FIELDS(m_txtStatus)

 protected:
  void onStart() override { show(""); }

 private:
  Routine bring(std::string name);
  void show(std::string_view status);

  bool m_bMovieExist = false;
  Run m_download;
};
