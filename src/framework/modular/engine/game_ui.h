#pragma once

#include <memory>

#include "framework/modular/core/module.h"

namespace plexaMobile {
namespace UI {

// Where a panel's view comes from. Under one parent, views with a higher id lie on top.
struct PanelAttribute {
  std::string BundleName, PrefabName;
  int32_t Id = 0;
  std::string ParentPath;
};

// One screen of a game, made by GameUI::GetPanel. It takes the view that stands at ParentPath/PrefabName in the scene,
// or clones it there from its bundle.
//
//   MenuPanel() : Panel({"ui", "Menu", 20, "Canvas"}) {}
class Panel : public Thing {
 public:
  const int32_t Id;
  Ref<Object> transform;  // the view

  virtual void Toggle(bool isOn) = 0;
  virtual void Initialize() = 0;
  virtual void Tick(float deltaTime) = 0;  // shown or not
  void Release();                          // the view stays, unless _Release destroys it

 protected:
  explicit Panel(const PanelAttribute&);
  virtual void _Release() = 0;

 private:
  void LoadAsset(const PanelAttribute&);
  bool m_released = false;
};

// A small widget inside a panel, which ticks it.
class UIObject : public Thing {
 public:
  Ref<Object> transform;

  explicit UIObject(Ref<Object> view) : transform(std::move(view)) {}
  virtual std::string Name() const { return shortName(typeid(*this)); }
  virtual void Init() {}
  virtual void Release() { transform = nullptr; }
  virtual void Tick(float /*deltaTime*/) {}
};

// Ticks the panels, the highest id first. Those that were released keep their memory until the module ends.
class UIModule : public Module {
 public:
  Panel* Find(const std::type_info&) const;
  Panel& Register(std::unique_ptr<Panel>);  // stacks its view, then initialises it
  void UnRegister(Panel& panel) { std::erase(_vecPanel, &panel); }
  void Tick() override;
  void Release() override;

 private:
  void _CheckSorting(const Panel& newPanel);
  void each(Callback<void(Panel&)>);

  std::vector<Panel*> _vecPanel;
  std::vector<std::unique_ptr<Panel>> m_made;
};

}  // namespace UI

struct GameUI {
  static inline Ref<UI::UIModule> module;

  template <class T>
  static T& GetPanel() {  // made when it is first asked for
    UI::Panel* known = module->Find(typeid(T));
    return static_cast<T&>(known ? *known : module->Register(std::make_unique<T>()));
  }
  static void UnRegisterPanel(UI::Panel& panel) {
    if (module) module->UnRegister(panel);
  }
};

}  // namespace plexaMobile
