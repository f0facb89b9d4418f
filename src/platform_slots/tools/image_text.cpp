/*
 * Lays a text out in two passes over a pool of images: the first gives each letter its picture and
 * its place along the axis while it sums the extent, the second shifts the letters for the
 * alignment and disables the images left over from a longer text.
 */
#include "platform_slots/tools/image_text.h"

#include "engine/scene/scene.h"

REGISTER_COMPONENT(QEB_GAME_EX::CVUI_ImageTextFont)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_ImageText)

namespace QEB_GAME_EX {

void CVUI_ImageText::ShowText() {
  const Vec3 way = m_TextAxis == Horizontal ? Vec3{1, 0} : Vec3{0, -1};
  size_t used = 0;
  float extent = 0;
  for (const char letter : m_sText) {
    const Ref<Picture> picture = m_Font->GetCharFont(letter);
    if (!picture) continue;
    if (used == m_LetterPool.size()) m_LetterPool.push_back(scene::create("AtlasTextNode", object()).add<Image>());
    // The spacing comes between two shown letters, and m_fFontScale doesn't change it.
    if (used > 0) extent += m_fSpacing;
    const bool isFixed = m_bUsedFixableWidth && letter >= '0' && letter <= '9';
    const float advance = m_fFontScale * (m_TextAxis == Vertical ? picture->size.y
                                          : isFixed              ? m_fFixableWidth
                                                                 : picture->size.x);
    Image& image = *m_LetterPool[used++];
    image.picture = picture;
    image.color = m_TextTintColor;
    image.nativeSize();
    image.object().setPivot(picture->pivot);
    image.object().setScale({m_fFontScale, m_fFontScale, 1});
    image.object().setPos(way * (extent + advance / 2));
    extent += advance;
  }
  for (size_t i = 0; i < m_LetterPool.size(); ++i) {
    Image& image = *m_LetterPool[i];
    image.setEnabled(i < used);
    // As Left, Middle and Right count 0, 1 and 2, an extent of 100 moves the letters back by 0, 50
    // or 100.
    if (i < used) image.object().setPos(image.object().pos() - way * (extent * float(m_TextAlignment) / 2));
  }
}

}  // namespace QEB_GAME_EX
