#include "engine/draw/stage.h"

#include <algorithm>
#include <numeric>

namespace eng {

bool panelsBelow(const std::vector<int>& a, const std::vector<int>& b) {
  for (size_t i = 0; i < std::max(a.size(), b.size()); ++i) {
    const int x = i < a.size() ? a[i] : 0, y = i < b.size() ? b[i] : 0;
    if (x != y) return x < y;
  }
  return false;
}

Stage& Stage::get() {
  static Stage s;
  return s;
}

void Stage::refresh() {
  if (m_changes != world::changes()) rebuild();
  for (Node& n : m_nodes) {
    const Object& o = *n.object;
    n.place = world::placeOf(o, n.parent < 0 ? Place{} : m_nodes[size_t(n.parent)].place);
    const Vec2 size = o.size(), pivot = o.pivot();
    n.rect = {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
    n.layer = 1u << (o.layer & 31);
  }

  bool ranked = true;
  m_byDistance = false;
  for (Group& g : m_groups) {
    const bool on = g.panel && g.panel->enabled();
    const float alpha = on ? std::clamp(g.panel->alpha, 0.f, 1.f) : 1;
    g.alpha = g.parent < 0 ? alpha : alpha * m_groups[size_t(g.parent)].alpha;
    g.clips = (on && g.panel->clips) || (g.parent >= 0 && m_groups[size_t(g.parent)].clips);
    m_byDistance |= on && g.panel->byDistance;
    const int depth = on ? g.panel->depth : 0;
    ranked &= depth == g.depth;
    g.depth = depth;
  }
  for (Item& i : m_items) {
    ranked &= i.depth == i.widget->depth;
    i.depth = i.widget->depth;
  }
  if (!ranked) rank();
  if (m_byDistance) findPieces();
}

void Stage::findPieces() {
  for (size_t i = 0; i < m_nodes.size(); ++i) {
    Node& n = m_nodes[i];
    n.piece = -1;
    if (n.parent < 0) continue;
    const Node& above = m_nodes[size_t(n.parent)];
    const Group& g = m_groups[size_t(above.group)];
    n.piece = g.node == n.parent && g.panel->enabled() && g.panel->byDistance ? int(i) : above.piece;
  }
}

std::vector<Stage::Item> Stage::itemsFrom(const View& view) const {
  std::vector<Item> all = m_items;
  const auto piece = [&](const Item& i) -> const Node* {
    const int at = m_nodes[size_t(i.node)].piece;
    return at < 0 ? nullptr : &m_nodes[size_t(at)];
  };
  const auto rankOf = [&](const Item& i) { return m_groups[size_t(m_nodes[size_t(i.node)].group)].rank; };
  for (auto from = all.begin(), end = from; from != all.end(); from = end) {
    end = from + 1;
    if (!piece(*from)) continue;
    end = std::find_if(end, all.end(), [&](const Item& i) {
      return !piece(i) || piece(i)->parent != piece(*from)->parent || i.depth != from->depth ||
             rankOf(i) != rankOf(*from);
    });
    std::stable_sort(from, end, [&](const Item& a, const Item& b) {
      return dot(view.ahead, piece(a)->place.at) > dot(view.ahead, piece(b)->place.at);
    });
  }
  return all;
}

void Stage::rebuild() {
  m_changes = world::changes();
  m_nodes.clear();
  m_inTree.clear();
  m_groups.assign(1, Group{nullptr, -1, -1, 0, 0, 1, false});
  for (const Object* top : world::tops()) visit(*top, -1, 0);
  for (Group& g : m_groups) g.depth = g.panel && g.panel->enabled() ? g.panel->depth : 0;
  for (Item& i : m_inTree) i.depth = i.widget->depth;
  rank();
}

// The object's node, or -1: nothing is drawn there.
int Stage::visit(const Object& o, int parent, int group) {
  if (!o.active()) return -1;
  const int self = int(m_nodes.size());
  m_nodes.push_back({&o, parent, group});
  for (Component* c : o.components())
    if (auto* panel = dynamic_cast<Panel*>(c); panel && panel->life() && !panel->life()->over) {
      m_groups.push_back({panel, group, self, 0, 0, 1, false});
      group = m_nodes[size_t(self)].group = int(m_groups.size()) - 1;
    }
  bool used = false;
  for (Component* c : o.components())
    if (auto* widget = dynamic_cast<Widget*>(c); widget && !widget->life()->over) {
      m_inTree.push_back({widget, self, 0});
      used = true;
    }
  for (const Object* child : world::below(o)) used |= visit(*child, self, group) >= 0;
  if (used) return self;
  m_nodes.resize(size_t(self));
  while (m_groups.back().node >= self) m_groups.pop_back();
  return -1;
}

// Sorts by the depths of the panels from the outermost one inwards, then by the widget's own depth; the tree's order
// settles the rest. A widget that stands in fewer panels counts as if the missing ones had depth 0.
void Stage::rank() {
  std::vector<std::vector<int>> depths(m_groups.size());
  for (size_t g = 1; g < m_groups.size(); ++g) {
    depths[g] = depths[size_t(m_groups[g].parent)];
    depths[g].push_back(m_groups[g].depth);
  }
  std::vector<int> order(m_groups.size());
  std::iota(order.begin(), order.end(), 0);
  std::stable_sort(order.begin(), order.end(),
                   [&](int a, int b) { return panelsBelow(depths[size_t(a)], depths[size_t(b)]); });
  int rank = 0;
  for (size_t i = 0; i < order.size(); ++i) {
    if (i > 0 && panelsBelow(depths[size_t(order[i - 1])], depths[size_t(order[i])])) ++rank;
    m_groups[size_t(order[i])].rank = rank;
  }

  for (Item& i : m_inTree) i.depth = i.widget->depth;
  m_items = m_inTree;
  const auto before = [&](const Item& a, const Item& b) {
    const int x = m_groups[size_t(m_nodes[size_t(a.node)].group)].rank;
    const int y = m_groups[size_t(m_nodes[size_t(b.node)].group)].rank;
    return x != y ? x < y : a.depth < b.depth;
  };
  if (!std::is_sorted(m_items.begin(), m_items.end(), before)) std::stable_sort(m_items.begin(), m_items.end(), before);
}

}  // namespace eng
