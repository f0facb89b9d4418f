#pragma once

#include "engine/engine.h"

// The lobby's gems: a widget with their number and the way to the next one, which the player may drag anywhere. A touch
// opens the promotion's picture and link. The operator's settings say whether there is any of it.
class PlayerGemCtrl : public Component {
 public:
  void OnPointUp();
  void OnCloseBtn();
  void OpenURLLink();

  Ref<Object> m_RootObj, m_WindowObj, m_LoadingObj, m_ComingSoonObj;
  Ref<Panel> m_MainCanvasGroup;  // with the Touch that drags it
  Ref<Label> m_GetAmtTxt;
  Ref<Image> m_ProgressImg, m_ProgressParticle, m_PromoImg;
  Vec2 m_ProgrssParticleBound;  // the glow's x at an empty and at a full bar
  FIELDS(m_RootObj, m_WindowObj, m_LoadingObj, m_ComingSoonObj, m_MainCanvasGroup, m_GetAmtTxt, m_ProgressImg,
         m_ProgressParticle, m_PromoImg, m_ProgrssParticleBound)
  METHODS(OnPointUp, OnCloseBtn, OpenURLLink)

 protected:
  void onStart() override;

 private:
  Routine Init();
  Routine GetSettingByApi(bool withPicture);
  bool takeSettings(const std::string& reply);
  Routine GetPromoImg();
  void OnServerBroadcast(int32_t result, int32_t currency, int32_t points, int32_t buffer);
  Routine showProgress(bool full, float share);
  Tween fillTo(float share, float secs);
  void OnBeginDrag(const Pointer&);
  void OnDrag(const Pointer&);
  void OnEndDrag();

  bool m_bGemEnable = false, m_bImageEnable = false, m_bLinkParameterEnable = false;
  std::string m_sPromoImgUrl, m_sPromoLinkUrl, m_sPromoImgFileName;
  int32_t m_iCurPoint = 0;
  Run m_progress, m_window;
  bool m_bIsDrag = false;
  Vec3 m_vecOffset;
};
