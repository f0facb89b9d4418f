#include "framework/modular/engine/game_ui.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/scene/scene.h"
#include "framework/modular/resource/game_resource.h"

namespace plexaMobile::UI {

Panel::Panel(const PanelAttribute& attribute)
    : Id(attribute.Id), transform(scene::find(attribute.ParentPath + "/" + attribute.PrefabName)) {
  if (!transform) LoadAsset(attribute);
}

void Panel::LoadAsset(const PanelAttribute& attribute) {
  const Ref<Object> parent = scene::find(attribute.ParentPath);
  if (!parent) throwNull("parent");
  const Ref<Object> goAsset = GameResource::LoadAsset(attribute.BundleName, attribute.PrefabName);
  if (!goAsset) throwNull("goAsset");
  transform = goAsset->clone(parent);
  transform->name = attribute.PrefabName;
  transform->setTurn({});
  transform->setScale({1, 1, 1});
  goAsset->destroyNow();
}

void Panel::Release() {
  if (std::exchange(m_released, true)) return;
  GameUI::UnRegisterPanel(*this);
  _Release();
  transform = nullptr;
}

Panel* UIModule::Find(const std::type_info& type) const {
  const auto found = std::ranges::find_if(_vecPanel, [&](const Panel* panel) { return typeid(*panel) == type; });
  return found == _vecPanel.end() ? nullptr : *found;
}

Panel& UIModule::Register(std::unique_ptr<Panel> made) {
  Panel& panel = *m_made.emplace_back(std::move(made));
  _vecPanel.push_back(&panel);
  _CheckSorting(panel);
  panel.Initialize();
  return panel;
}

// The new view goes directly below that of the next higher id, or on top where there is none.
void UIModule::_CheckSorting(const Panel& newPanel) {
  std::ranges::stable_sort(_vecPanel, std::greater(), &Panel::Id);
  const auto first = std::ranges::find(_vecPanel, newPanel.Id, &Panel::Id);
  Object& view = *newPanel.transform;
  if (first == _vecPanel.begin() || !first[-1]->transform) return view.setIndex(-1);
  const int higher = first[-1]->transform->index();
  view.setIndex(view.index() > higher ? higher : std::max(higher - 1, 0));
}

void UIModule::each(Callback<void(Panel&)> call) {
  for (Panel* panel : std::vector(_vecPanel))
    if (std::ranges::count(_vecPanel, panel)) call(*panel);
}

void UIModule::Tick() {
  each([](Panel& panel) { panel.Tick(Time::deltaTime); });
}

void UIModule::Release() {
  each([](Panel& panel) { attempt(&panel, "Release", [&] { panel.Release(); }); });
  _vecPanel.clear();
}

}  // namespace plexaMobile::UI
