// The loops of relief.py that run for every layer. kernel.py compiles this file when it has changed.
// Planes are rows of floats without gaps.
#include <math.h>
#include <stdlib.h>
#include <string.h>

static inline float unit(float v) { return v < 0 ? 0 : v > 1 ? 1 : v; }

// Relaxes the soap-film equation inside the mask. Both planes have an empty rim of one pixel.
void relax(float* u, const float* mask, int w, int h, int rounds) {
  float* next = calloc((size_t)w * h, sizeof(float));
  for (int i = 0; i < rounds; i += 2) {
    for (int pass = 0; pass < 2; ++pass) {
      const float* restrict from = pass ? next : u;
      float* restrict to = pass ? u : next;
      for (int y = 1; y < h - 1; ++y)
        for (int k = y * w + 1; k < y * w + w - 1; ++k) {
          const float mean = (from[k - 1] + from[k + 1] + from[k - w] + from[k + w]) * .25f + 1;
          to[k] = mask[k] > .5f ? mean : 0;
        }
    }
  }
  free(next);
}

// A Gaussian blur; beyond the edges the outermost pixels go on.
void blur(const float* from, float* to, int w, int h, float sigma) {
  const int r = (int)(sigma * 3 + 1);
  float *weight = malloc((2 * r + 1) * sizeof(float)), *row = malloc((w + 2 * r) * sizeof(float)), sum = 0;
  for (int k = -r; k <= r; ++k) sum += weight[k + r] = expf(-.5f * k * k / (sigma * sigma));
  for (int k = 0; k <= 2 * r; ++k) weight[k] /= sum;
  for (int y = 0; y < h; ++y) {
    float* restrict middle = row + r, * restrict out = to + (size_t)y * w;
    memset(middle, 0, w * sizeof(float));
    for (int k = -r; k <= r; ++k) {
      const float* restrict in = from + (size_t)(y + k < 0 ? 0 : y + k >= h ? h - 1 : y + k) * w;
      for (int x = 0; x < w; ++x) middle[x] += in[x] * weight[k + r];
    }
    for (int k = 0; k < r; ++k) row[k] = middle[0], row[r + w + k] = middle[w - 1];
    memset(out, 0, w * sizeof(float));
    for (int k = 0; k <= 2 * r; ++k)
      for (int x = 0; x < w; ++x) out[x] += row[x + k] * weight[k];
  }
  free(weight), free(row);
}

// For each pixel the distance to the nearest one where `mask > .5` is not `inside`, and that pixel's value.
// Distances beyond `reach` are not exact.
void distance(const float* mask, float* far, float* met, int w, int h, int inside, int reach) {
  int* nearest = malloc((size_t)w * h * sizeof(int));  // the row of the nearest such pixel in each column
  for (int y = 0; y < h; ++y)
    for (int x = 0, k = y * w; x < w; ++x, ++k)
      nearest[k] = (mask[k] > .5f) != inside ? y : y ? nearest[k - w] : -20000;
  for (int y = h - 2; y >= 0; --y)
    for (int x = 0, k = y * w; x < w; ++x, ++k)
      if (abs(nearest[k + w] - y) < y - nearest[k]) nearest[k] = nearest[k + w];
  for (int y = 0; y < h; ++y) {
    const int* row = nearest + y * w;
    for (int x = 0; x < w; ++x) {
      int best = (row[x] - y) * (row[x] - y), at = x;
      for (int d = 1; d <= reach && d * d < best; ++d)
        for (int to = x - d; to <= x + d; to += 2 * d) {
          if (to < 0 || to >= w) continue;
          const int square = d * d + (row[to] - y) * (row[to] - y);
          if (square < best) best = square, at = to;
        }
      far[y * w + x] = sqrtf((float)best);
      met[y * w + x] = row[at] < 0 ? 0 : mask[row[at] * w + at];
    }
  }
  free(nearest);
}

// What is known of each pixel of a picture's surface; relief.py names the same places.
enum { COLOUR = 0, NORMAL = 3, LIT = 6, COVER = 7, WRAP = 8, SPEC, POWER, RIM, SSS, OWN, METAL, CHANNELS = 20 };
enum { METALS = CHANNELS - METAL, STEPS = 256 };

// Paints a box of the surface where `alpha` says so: the channels in `which` with `values`, and colours and the normals
// of heights pixel by pixel, where they are given.
void paint(float* surface, int stride, int w, int h, const float* alpha, const float* values, const float* which,
           const float* colours, const float* heights) {
  float v[CHANNELS];
  memcpy(v, values, sizeof v);
  for (int y = 0; y < h; ++y)
    for (int x = 0; x < w; ++x) {
      const int k = y * w + x;
      if (alpha[k] <= 0) continue;
      if (colours) memcpy(v + COLOUR, colours + 3 * k, 3 * sizeof(float));
      if (heights) {
        const int left = x > 0, right = x < w - 1, up = y > 0, down = y < h - 1;
        const float dx = (heights[k + right] - heights[k - left]) / (left && right ? 2 : 1);
        const float dy = (heights[k + down * w] - heights[k - up * w]) / (up && down ? 2 : 1);
        const float n = 1 / sqrtf(dx * dx + dy * dy + 1);
        v[NORMAL] = -dx * n, v[NORMAL + 1] = -dy * n, v[NORMAL + 2] = n;
      }
      float* p = surface + ((size_t)y * stride + x) * CHANNELS;
      for (int c = 0; c < CHANNELS; ++c) p[c] += (v[c] - p[c]) * alpha[k] * which[c];
    }
}

// Lights the surface into RGBA. `ramps` holds each metal's colours by how far the surface looks up.
void shade(const float* surface, float* out, int count, const float* light, const float* half, const float* ramps) {
  static const float shadowTint[] = {.50f, .30f, .42f}, glint[] = {1, .98f, .92f}, metalGlint[] = {.5f, .46f, .32f};
  for (int i = 0; i < count; ++i, out += 4) {
    const float* p = surface + (size_t)i * CHANNELS;
    if (p[COVER] <= 0) continue;
    const float* n = p + NORMAL;
    const float length = fmaxf(sqrtf(n[0] * n[0] + n[1] * n[1] + n[2] * n[2]), 1e-4f);
    const float x = n[0] / length, y = n[1] / length, z = n[2] / length, edge = unit(1 - z);
    const float facing = x * light[0] + y * light[1] + z * light[2];
    const float mirror = unit(x * half[0] + y * half[1] + z * half[2]);
    const float diffuse = unit((facing + p[WRAP]) / (1 + p[WRAP])), level = .42f + .80f * diffuse;
    const float warm[] = {level * 1.02f, level * .99f, level * .93f + .03f};
    const float shadow = unit(1 - diffuse * 1.15f) * .5f;  // shadows stay rich instead of grey
    const float through = p[SSS] * unit(.55f - facing) * edge * 1.7f;
    const float spec = powf(mirror, p[POWER]) * p[SPEC] * .95f, shine = powf(mirror, 70);
    const float rim = powf(edge, 1.6f) * unit(.25f - y) * p[RIM];
    const float brightest = fmaxf(fmaxf(p[0], p[1]), fmaxf(p[2], 1e-3f));
    const int step = (int)(unit((-y * .92f - x * .30f + 1) / 2) * (STEPS - 1) + .5f);
    for (int c = 0; c < 3; ++c) {
      const float own = p[COLOUR + c];
      float v = own * warm[c] * (1 - shadow) + own * (own + shadowTint[c]) * .5f * shadow;
      v += own * through + spec * glint[c] + rim * (own * .6f + .4f);
      const float tint = (.30f + .70f * brightest) * (1 - .35f * (1 - own / brightest));
      for (int m = 0; m < METALS; ++m)
        v += (ramps[(m * STEPS + step) * 3 + c] * tint + shine * metalGlint[c] - v) * p[METAL + m];
      v = unit(v) * (.28f + .72f * p[LIT]);
      out[c] = v + (own - v) * p[OWN];
    }
    out[3] = p[COVER];
  }
}

// RGBA over RGBA, neither multiplied by its alpha.
void blend(const float* below, const float* above, float* out, int count) {
  for (int i = 0; i < count * 4; i += 4) {
    const float a = above[i + 3], b = below[i + 3] * (1 - a), whole = 1 / fmaxf(a + b, 1e-5f);
    for (int c = 0; c < 3; ++c) out[i + c] = (above[i + c] * a + below[i + c] * b) * whole;
    out[i + 3] = a + b;
  }
}

// Every `by` times `by` pixels become one; w and h are those of the result.
void shrink(const float* from, int stride, float* out, int w, int h, int by) {
  for (int y = 0; y < h; ++y)
    for (int x = 0; x < w; ++x, out += 4) {
      float sum[4] = {0};
      for (int k = 0; k < by * by; ++k) {
        const float* p = from + ((size_t)(y * by + k / by) * stride + x * by + k % by) * 4;
        for (int c = 0; c < 3; ++c) sum[c] += unit(p[c]) * unit(p[3]);
        sum[3] += unit(p[3]);
      }
      for (int c = 0; c < 3; ++c) out[c] = sum[c] / fmaxf(sum[3], 1e-5f);
      out[3] = sum[3] / (by * by);
    }
}

// Cairo's pixels (BGRA, multiplied by their alpha) as planes of colour and alpha.
void unpack(const unsigned char* from, int stride, int w, int h, float* colours, float* alpha) {
  for (int y = 0; y < h; ++y)
    for (int x = 0; x < w; ++x, colours += 3) {
      const unsigned char* p = from + ((size_t)y * stride + x) * 4;
      const float share = p[3] ? 1.f / p[3] : 0;
      colours[0] = p[2] * share, colours[1] = p[1] * share, colours[2] = p[0] * share;
      *alpha++ = p[3] / 255.f;
    }
}
