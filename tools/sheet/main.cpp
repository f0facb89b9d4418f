// Puts pictures on one page, each with its name below: sheet PAGE.png PICTURE.png...
#include <SDL.h>
#include <SDL_image.h>
#include <SDL_ttf.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <filesystem>
#include <vector>

namespace {

constexpr int kWidth = 480, kGap = 12, kLine = 26;

void write(SDL_Surface* page, TTF_Font* font, const std::string& text, int x, int y) {
  SDL_Surface* line = font ? TTF_RenderUTF8_Blended(font, text.c_str(), {230, 230, 230, 255}) : nullptr;
  if (!line) return;
  SDL_Rect part{0, 0, std::min(line->w, kWidth), line->h}, at{x, y, 0, 0};
  SDL_BlitSurface(line, &part, page, &at);
  SDL_FreeSurface(line);
}

int widthOf(const SDL_Surface* picture) { return std::min(kWidth, picture->w); }

}  // namespace

int main(int count, char** words) {
  const int pictures = count - 2;
  if (pictures < 1) {
    std::fprintf(stderr, "sheet: there are no pictures yet\n");
    return 1;
  }
  TTF_Init();
  TTF_Font* font = TTF_OpenFont("assets/common/fonts/house.ttf", 18);
  const int columns = std::min(pictures, std::max(4, int(std::sqrt(pictures * 1.2))));
  std::vector<SDL_Surface*> all;
  std::vector<int> tops{kGap};
  for (int i = 0; i < pictures; ++i) {
    SDL_Surface* loaded = IMG_Load(words[i + 2]);
    all.push_back(loaded ? SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_ARGB8888, 0) : nullptr);
    SDL_FreeSurface(loaded);
    if (!all.back()) std::fprintf(stderr, "sheet: %s: %s\n", words[i + 2], IMG_GetError());
    if (i % columns == 0) tops.push_back(tops.back());
    const int high = all.back() ? widthOf(all.back()) * all.back()->h / all.back()->w : 0;
    tops.back() = std::max(tops.back(), tops[tops.size() - 2] + high + kLine + kGap);
  }
  SDL_Surface* page =
      SDL_CreateRGBSurfaceWithFormat(0, kGap + columns * (kWidth + kGap), tops.back(), 32, SDL_PIXELFORMAT_ARGB8888);
  if (!page) {
    std::fprintf(stderr, "sheet: %s\n", SDL_GetError());
    return 1;
  }
  SDL_FillRect(page, nullptr, 0xff303038);
  for (int i = 0; i < pictures; ++i) {
    const int x = kGap + i % columns * (kWidth + kGap), y = tops[size_t(i / columns)];
    SDL_Rect at{x, y, kWidth, 0};
    if (SDL_Surface* one = all[size_t(i)]) {
      at.w = widthOf(one);
      at.h = at.w * one->h / one->w;
      SDL_SoftStretchLinear(one, nullptr, page, &at);
      SDL_FreeSurface(one);
    }
    write(page, font, std::filesystem::path(words[i + 2]).stem().string(), x, y + at.h + 2);
  }
  if (IMG_SavePNG(page, words[1]) != 0) {
    std::fprintf(stderr, "sheet: %s\n", IMG_GetError());
    return 1;
  }
  return 0;
}
