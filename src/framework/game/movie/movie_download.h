#pragma once

#include "engine/engine.h"

// Brings the films that some slots play from the content server, one at a time, and keeps them. Beside each lies its
// check number, which is asked for anew at each start; a film that doesn't fit it is fetched again.
//
//   m_film->StartDownLoad("Yeskar_Stage");          once m_film->IsMovieExist():
//   m_video->url = "file://" + m_film->GetPath() + "Yeskar_Stage.mp4";
class pX_MovieDownload : public Component {
 public:
  static constexpr const char* DEF_DOWNLOAD_ERROR = "Download Movie has problem";

  void StartDownLoad(const std::string& MovieName);
  bool IsMovieExist() const { return m_bMovieExist; }  // the latest one is here, whole
  static std::string GetPath();                        // of the folder, with a slash at the end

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
