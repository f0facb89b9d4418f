#pragma once

#include <set>
#include <string>

#include "engine/test/driver.h"

// As long as it lives the client speaks Thai. A label that then shows words in Latin letters, and none in Thai ones, is
// English in every language, and fails the running test; so does a picture called word_... with no PictureLocalizerUI
// beside it. Pictures that a test draws are in English; SPEAKS=mm chooses another language.
class Untranslated {
 public:
  explicit Untranslated(eng::Driver&);
  ~Untranslated();

 private:
  void look();
  eng::Driver& m_driver;
  eng::Callback<void()> m_afterFrame;
  std::set<std::string> m_told;
  int m_frames = 0;
};
