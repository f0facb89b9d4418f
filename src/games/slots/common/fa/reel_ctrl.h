#pragma once

#include "games/slots/common/cells/cell_reel.h"

// One of the fifteen cells, with what announces a symbol that matters, and what lets one symbol fade into
// another.
class FaReelCtrl : public CellReel {
 public:
  Ref<Image> m_imgBright;
  Ref<Object> m_aniPreview;  // plays once whenever it is shown

  bool m_bPreview = false;  // the next stop has one

  void ShowBright(Ref<Picture>, float showTime);
  void Clear() override;

  FIELDS_ON(CellReel, m_imgBright, m_aniPreview)

 protected:
  void onRest() override { m_aniPreview->setActive(std::exchange(m_bPreview, false)); }
};
