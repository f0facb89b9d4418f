#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"

namespace table {

// Information pages that lie side by side and slide into view, with a button for each.
class SlidingPages : public Component {
 public:
  Ref<Object> root, m_InfoPageGroup;
  std::vector<Ref<Object>> darks;  // one over each page's button, but for that of the page in view
  float pageWidth = 900, slideTime = 0.25f;
  Ease::Kind slideEase = Ease::OutQuad;
  Ref<Sound> _InfoClickPage;

  void show(bool isShown);  // always from the first page
  bool isShown() const { return root->activeSelf(); }
  void SetPage(int page);
  int page() const { return m_iNowPage; }
  FIELDS(root, m_InfoPageGroup, darks, pageWidth, slideTime, slideEase, _InfoClickPage)
  METHODS(SetPage)

 private:
  void turnTo(int page, float secs);
  int m_iNowPage = 0;
};

}  // namespace table
