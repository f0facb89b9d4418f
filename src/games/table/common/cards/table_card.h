#pragma once

#include "engine/engine.h"

namespace table {

// A card on the dealer's cloth, shown by the Image beside it. The scene puts it where it is dealt to.
class TableCard : public Component {
 public:
  Ref<Picture> back;

  void dealFrom(Ref<Object> shoe, float secs);  // face down
  void lay();                                   // the same, at once
  void turnUp(Ref<Picture> face, float secs = 0.24f);
  void sweepTo(Ref<Object> pile, float secs);  // and it is gone
  void hide();
  bool isLying() const { return m_isLying; }
  bool isOpen() const { return m_isLying && m_isOpen; }
  FIELDS(back)

 protected:
  void onCreate() override;

 private:
  Ref<Image> m_image;
  Vec3 m_home;
  bool m_isLying = false, m_isOpen = false;
};

}  // namespace table
