/*
 * Starts the coin sources of the waiting cells and tells when all of them are done.
 */
#include "games/slots/gravona/wild_obj_mgr.h"

#include <algorithm>

#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/gravona_mgr.h"
#include "games/slots/gravona/wild_obj_creat.h"

REGISTER_COMPONENT(GV_WildObjMgr)

void GV_WildObjMgr::ShowWildStopObj() {
  constexpr int32_t firstOnTheRight = 9;
  // The exchange empties the queue, so a cell runs once per entry. Cell 8 still gets a left trail,
  // cell 9 a right one.
  for (const int32_t cell : std::exchange(m_vecWaitToRunCoin, {}))
    m_vecWildObjCreat.at(size_t(cell))->ShowWildStopObj(*this, cell < firstOnTheRight);
  setEnabled(true);
}

void GV_WildObjMgr::SetCoinCount(int32_t num) {
  for (const Ref<GV_WildObjCreat>& source : m_vecWildObjCreat) source->SetCoinCount(num);
}

bool GV_WildObjMgr::GetAllComplete() {
  if (!std::all_of(m_vecWildObjCreat.begin(), m_vecWildObjCreat.end(),
                   [](const Ref<GV_WildObjCreat>& source) { return source->GetComplete(); }))
    return false;
  // More than a query: a call that finds all sources complete also runs ChkTree and disables this
  // component.
  GV_GlobalRes::Instance()->m_GravonaMgr->ChkTree();
  setEnabled(false);
  return true;
}
