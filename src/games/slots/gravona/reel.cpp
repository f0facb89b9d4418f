/*
 * Moves one reel and decides which picture each of its five cells shows. The column slides down by
 * less than a row per step; once it has passed a row it jumps back up by one while every cell
 * takes the picture of the cell above, which looks like endless motion. The top hidden cell is
 * then fed from the strip or from the prepared symbols. StartSpin must come first, then the
 * symbols, then StopSpin, because StartSpin wipes both the symbols and the stop request. After the
 * last symbol comeToRest takes over from spin, and the component disables itself.
 */
#include "games/slots/gravona/reel.h"

#include <algorithm>

#include "games/slots/gravona/free_game.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/sprite_storage.h"
#include "games/slots/gravona/wheel_change.h"

REGISTER_COMPONENT(GV_Reel)

using namespace GV_Protocol::SymbolNum;

namespace {

// A place outside the strip, or an empty strip, gives DEF_SYMBOL_MAX, for which ChangeSprite has
// no picture.
int32_t symbolOn(const std::vector<int8_t>& strip, int32_t at) {
  return at >= 0 && size_t(at) < strip.size() ? strip[size_t(at)] : DEF_SYMBOL_MAX;
}

// Past the end it starts again at 0. With a step of 0 it just brings an index that is too large
// back to 0.
void moveOn(int32_t& index, const std::vector<int8_t>& strip, int32_t by = 1) {
  index += by;
  if (size_t(index) >= strip.size()) index = 0;
}

// Where what stands round the strip's long symbol begins.
int32_t longSymbolOn(const std::vector<int8_t>& strip) {
  // Looks for two special eights in a row: a pair at places 5 and 6 gives 5. Without a pair the
  // last place is returned, or -1 for an empty strip.
  const auto at = std::search_n(strip.begin(), strip.end(), 2, DEF_SYMBOL_SPECIAL_EIGHT);
  return int32_t(at == strip.end() ? strip.size() - 1 : size_t(at - strip.begin()));
}

// Which piece of the long symbol an image shows: 1 to 3 from its top, 0 for anything else.
int pieceIn(pX_UImageCorrect& cell) {
  // Pieces are recognised by picture, not by symbol number. Unset pieces are skipped, or an empty
  // cell would match them.
  const auto& pieces = GV_GlobalRes::Instance()->m_WheelChange->m_vecLongSymbol;
  for (size_t i = 0; i < pieces.size(); ++i)
    if (pieces[i] && cell.image().picture == pieces[i]) return int(i) + 1;
  return 0;
}

Ref<Picture> pictureOfPiece(int piece) {
  return GV_GlobalRes::Instance()->m_WheelChange->m_vecLongSymbol.at(size_t(piece - 1));
}

}  // namespace

void GV_Reel::show(pX_UImageCorrect& cell, const Ref<Picture>& picture) {
  cell.show(picture);
  cell.image().setEnabled(bool(picture));  // without one it would be a plain box
}

Ref<Picture> GV_Reel::ChangeSprite(int32_t symbol) {
  if (symbol < 0 || symbol >= DEF_SYMBOL_MAX) return {};
  const auto& golden = GV_GameData::Instance().m_vecCheckSymGolden;
  // Brings the plain and the golden number of an animal to one index, so either gives the same
  // picture, chosen by the golden flags alone.
  const int32_t animal = symbol < DEF_SYMBOL_GOLD_MONKEY ? symbol : symbol - DEF_SYMBOL_DRAGON;
  if (animal >= 0 && animal < int32_t(golden.size()))
    symbol = golden[size_t(animal)] ? animal : animal + DEF_SYMBOL_DRAGON;
  if (symbol == DEF_SYMBOL_EIGHT && GV_GlobalRes::Instance()->m_FreeGame->m_bisFreeGame)
    symbol = DEF_SYMBOL_SPECIAL_EIGHT;
  return GV_SpriteStorage::Instance()->m_vecSymbol.at(size_t(symbol));
}

void GV_Reel::onCreate() {
  m_v3PosOri = object().pos();
  m_fNowY = m_v3PosOri.y;
}

// The nine symbols are used from index 8 down to 0, hence the start at 8. They begin as
// kFromStrip, so a stop without prepared symbols runs out on the strip.
void GV_Reel::StartSpin() {
  m_fScrollDis = m_fScrollDisNor;
  m_iDisIndex = 0;
  m_fTime = 0;
  m_bRevStop = m_bCanStop = m_bCanShake = m_bIsStop = false;
  m_iFirstStop = No;
  m_iEndChangeTimes = 8;
  m_vecStopSymbol.fill(kFromStrip);
  setEnabled(true);
}

void GV_Reel::onUpdate() {
  m_fTime += Clock::dt();
  if (m_fTime <= m_fScrollTime) return;
  m_fTime = 0;  // a slow frame slows the reel, it never jumps
  if (m_bCanStop)
    comeToRest();
  else
    spin();
  object().setPos({m_v3PosOri.x, m_fNowY, m_v3PosOri.z});
  if (m_RtrsReelBG) m_RtrsReelBG->setPos({m_RtrsReelBG->pos().x, m_fNowY, m_RtrsReelBG->pos().z});
}

// Takes one step and tells whether a whole row is behind it; the caller must put the column back.
// With steps of 52 and rows of 130 the offsets are -52, -104 and -156; the third passes, and
// adding 130 leaves -26, so no distance is lost.
bool GV_Reel::passesRow() {
  m_fNowY -= m_fScrollDis;
  return m_fNowY < m_v3PosOri.y - m_fScrollY;
}

void GV_Reel::spin() {
  if (!passesRow()) return;
  m_fNowY += m_fScrollY;
  const bool free = GV_GameData::Instance().m_bIsInFree;
  if (!m_bRevStop) return ChangeReelFace(free, kFromStrip);
  m_iFirstStop = GV_GlobalRes::Instance()->m_FreeGame->m_bisFreeGame || m_iFirstStop == Free ? Free : Main;
  ChangeReelFace(free, m_vecStopSymbol.at(size_t(m_iEndChangeTimes)));
  // Index 0 has just gone into the hidden cell above, with 1 and 2 in the top two rows. One more
  // row, slid in comeToRest, brings the face into the window.
  if (--m_iEndChangeTimes >= 0) return;
  m_bCanStop = true;
  if (cbShake) cbShake(m_iReelNum);
}

void GV_Reel::comeToRest() {
  if (!m_bCanShake) {
    if (!passesRow()) return;
    // The pictures move down a row here, so the column starts its bounce just below home instead
    // of a row below.
    m_fNowY = m_v3PosOri.y - m_fShakeFirst;
    m_bCanShake = true;
    const bool free = GV_GameData::Instance().m_bIsInFree;
    ChangeReelFace(free, kFromStrip);
    if (free) setCellAboveInFreeGame();
    return;
  }
  if (m_iDisIndex < m_vecfShakeDis.size()) m_fNowY -= m_vecfShakeDis[m_iDisIndex++];
  // The last distance is never seen, as home replaces it in the same step. An empty list ends the
  // bounce at once.
  if (m_iDisIndex < m_vecfShakeDis.size()) return;
  m_fNowY = m_v3PosOri.y;
  m_bIsStop = true;
  setEnabled(false);
  // The listener runs before onUpdate writes the resting position to the object.
  if (cbStop) cbStop(m_iReelNum);
}

void GV_Reel::ChangeReelFace(bool bIsFreeGame, int32_t SymNum) {
  const Ref<pX_UImageCorrect> cells[] = {m_ImgCorrectLater, m_vecImgCorrect[2], m_vecImgCorrect[1], m_vecImgCorrect[0],
                                         m_ImgCorrectPre};
  // Goes from the bottom up, so each picture is taken over before its cell is overwritten.
  for (size_t i = 0; i + 1 < std::size(cells); ++i) show(*cells[i], cells[i + 1]->image().picture);
  if (SymNum != kFromStrip)
    show(*m_ImgCorrectPre, ChangeSprite(SymNum));
  else if (bIsFreeGame)
    feedFree();
  else
    feedMain();
}

// A piece of the long symbol brings the others, whatever the strip says.
void GV_Reel::feedMain() {
  // Pieces enter bottom first. With piece 3 in the middle row, 2 and 1 are put above it; a row
  // later 2 is in the middle, and a special eight follows the top piece.
  if (pieceIn(*m_vecImgCorrect[1]) == 3) {
    show(*m_vecImgCorrect[0], pictureOfPiece(2));
    show(*m_ImgCorrectPre, pictureOfPiece(1));
  } else if (pieceIn(*m_vecImgCorrect[1]) == 2) {
    show(*m_vecImgCorrect[0], pictureOfPiece(1));
    show(*m_ImgCorrectPre, ChangeSprite(DEF_SYMBOL_SPECIAL_EIGHT));
  } else {
    show(*m_ImgCorrectPre, ChangeSprite(symbolOn(m_vecFakeMainReelList, m_iFakeMainReelIndex)));
  }
  // The strip advances even when its symbol was replaced.
  moveOn(m_iFakeMainReelIndex, m_vecFakeMainReelList);
}

// While the reel stops, a long symbol of the strip that has only begun to come is taken out again.
void GV_Reel::feedFree() {
  // The hidden cell still holds the picture that the top row has just taken over, so this is the
  // top row's piece.
  const int piece = pieceIn(*m_ImgCorrectPre);
  if (m_iFirstStop == Free && m_iEndChangeTimes < 0) {
    m_iFirstStop = FreeCutOff;  // the face stands: what is above it depends on its top row
  } else if (m_iFirstStop == Free && (piece == 3 || (piece == 2 && m_iEndChangeTimes == 0))) {
    show(*m_vecImgCorrect[0], ChangeSprite(DEF_SYMBOL_SPECIAL_EIGHT));
    show(*m_ImgCorrectPre, ChangeSprite(DEF_SYMBOL_SPECIAL_EIGHT));
    // Continues near the strip's end: with 15 symbols this is 11, and the step below makes it 12.
    m_iFakeFreeReelIndex = std::max(int32_t(m_vecFakeFreeReelList.size()) - 4, 0);
    if (m_iEndChangeTimes >= 2) m_iFirstStop = FreeCutOff;
  } else {
    show(*m_ImgCorrectPre, ChangeSprite(symbolOn(m_vecFakeFreeReelList, m_iFakeFreeReelIndex)));
  }
  moveOn(m_iFakeFreeReelIndex, m_vecFakeFreeReelList);
}

// Fills the hidden cell above the resting face to match the top row, and sets the strip index so
// that the next spin carries on from there.
void GV_Reel::setCellAboveInFreeGame() {
  const std::vector<int8_t>& strip = m_vecFakeFreeReelList;
  const int32_t before = longSymbolOn(strip);
  const auto goOnAt = [&](int32_t place) {
    m_iFakeFreeReelIndex = place;
    moveOn(m_iFakeFreeReelIndex, strip, 0);
  };
  const auto& pieces = GV_GlobalRes::Instance()->m_WheelChange->m_arrBigSymbol;
  const int32_t due = symbolOn(strip, m_iFakeFreeReelIndex);
  switch (pieceIn(*m_vecImgCorrect[0])) {
    case 3:
      show(*m_ImgCorrectPre, pictureOfPiece(2));
      // On a strip with the pair at 5 and 6 and then pieces 3, 2 and 1, piece 2 is already shown
      // above, so the next is piece 1 at 9.
      return goOnAt(before + 4);
    case 2:
      show(*m_ImgCorrectPre, pictureOfPiece(1));
      return goOnAt(before + 1);
    case 1:
      show(*m_ImgCorrectPre, ChangeSprite(DEF_SYMBOL_SPECIAL_EIGHT));
      return goOnAt(before + 1);
    default:
      // The strip is about to bring a piece that does not fit the top row. A special eight takes
      // its place, and the index returns to the second of the pair.
      if (std::find(pieces.begin(), pieces.end(), due) == pieces.end()) return moveOn(m_iFakeFreeReelIndex, strip);
      show(*m_ImgCorrectPre, ChangeSprite(DEF_SYMBOL_SPECIAL_EIGHT));
      goOnAt(before + 1);
  }
}
