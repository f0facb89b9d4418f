#pragma once

#include "framework/kit/ui/custom_btn.h"

namespace kit {

// The buttons of a bar, switched together by tables with a letter for each:
//   O shown and on    X shown and off    H hidden    D as it is
class ButtonTable : public Component {
 public:
  void SetBtnStates(std::string_view states);  // from its next update on; the last ones before that count
  CustomBtn& btn(size_t index) const { return *m_btns.at(index); }
  FIELDS(m_btns, m_btnStates)

 protected:
  void onUpdate() override;

 private:
  std::vector<Ref<CustomBtn>> m_btns;
  std::string m_btnStates;  // that are still to be shown
};

}  // namespace kit
