#pragma once

#include "engine/engine.h"

// What the Thai words of a label mean, in the player's language: some of the operator's services are always in Thai.
// Who reads Thai sees nothing.
//
//   <object name="Meaning" at="0 -30"><Label/><Gloss of=".."/></object>
class Gloss : public Component {
 public:
  Ref<Label> of;
  FIELDS(of)

 protected:
  void onLate() override;

 private:
  std::string m_read;
};
