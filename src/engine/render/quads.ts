import {
  type Batch,
  type BatchableElement,
  type BatchableMeshElement,
  Batcher,
  type BatcherOptions,
  BatchGeometry,
  ExtensionType,
  extensions,
  GlProgram,
  getBatchSamplersUniformGroup,
  Shader,
  type Texture,
} from 'pixi.js';
import type { NodeView } from './view.ts';

/** How quads are drawn, one bit each. */
export const Effect = {
  /** Corners lie on whole pixels. */
  snap: 1,
  /** Without colour; the tint still applies. */
  grey: 2,
  /** Adds its light to what lies behind. */
  glow: 4,
} as const;

/** Places in a texture, 0 to 1; v grows downwards. */
export type TexturePart = { u0: number; v0: number; u1: number; v1: number };
export const WHOLE: TexturePart = { u0: 0, v0: 0, u1: 1, v1: 1 };

const BATCHER = 'quads';

/** Textured quads that share a texture: all that a node draws is made of them, and all of a scene go in few calls. */
export class Quads implements BatchableElement {
  readonly batcherName = BATCHER;
  readonly blendMode = 'normal';
  readonly topology = 'triangle-list';
  readonly packAsQuad = false;

  /** x, y, u, v of each corner, round each quad. */
  corners = new Float32Array(0);
  /** 0xaabbggrr of each corner. */
  colors = new Uint32Array(0);
  count = 0;
  /** Places kept in the batch, so that a text may grow a little without building it anew. */
  room = 0;
  effects = 0;

  // For the batcher alone.
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  _batcher!: Batcher;
  _batch!: Batch;

  constructor(
    readonly view: NodeView,
    public texture: Texture,
  ) {}

  get attributeSize(): number {
    return this.room * 4;
  }
  get indexSize(): number {
    return this.room * 6;
  }

  /** Adds an upright quad, y up, with a part of the texture. */
  add(left: number, bottom: number, right: number, top: number, part: TexturePart, color: number) {
    const { u0, v0, u1, v1 } = part;
    const at = this.grow(color);
    const c = this.corners;
    c[at] = c[at + 12] = left;
    c[at + 1] = c[at + 5] = top;
    c[at + 4] = c[at + 8] = right;
    c[at + 9] = c[at + 13] = bottom;
    c[at + 2] = c[at + 14] = u0;
    c[at + 3] = c[at + 7] = v0;
    c[at + 6] = c[at + 10] = u1;
    c[at + 11] = c[at + 15] = v1;
  }

  /** Adds a quad of any shape: x, y, u and v of its corners in their order round it. */
  addCorners(corners: readonly number[], color: number) {
    const at = this.grow(color);
    for (let i = 0; i < 16; i++) this.corners[at + i] = corners[i];
  }

  private grow(color: number): number {
    const at = this.count * 16;
    this.count++;
    if (this.corners.length < at + 16) {
      const corners = new Float32Array(Math.max(16, at * 2));
      const colors = new Uint32Array(corners.length / 4);
      corners.set(this.corners);
      colors.set(this.colors);
      this.corners = corners;
      this.colors = colors;
    }
    this.colors.fill(color, at / 4, at / 4 + 4);
    return at;
  }
}

const vertex = `#version 300 es
in vec2 aPosition;
in vec2 aUV;
in vec4 aColor;
in vec2 aTextureIdAndRound;
out vec2 vUV;
out vec4 vColor;
out float vTexture;
out float vGrey;
uniform mat3 uProjectionMatrix;
uniform mat3 uWorldTransformMatrix;
uniform vec4 uWorldColorAlpha;
uniform vec2 uResolution;

void main() {
  vec2 place = (uProjectionMatrix * uWorldTransformMatrix * vec3(aPosition, 1.0)).xy;
  float effects = aTextureIdAndRound.x;
  // A little more than a half: places in the very middle between two pixels must all go the same way.
  if (mod(effects, 2.0) > 0.5) place = floor((place * 0.5 + 0.5) * uResolution + 0.51) / uResolution * 2.0 - 1.0;
  gl_Position = vec4(place, 0.0, 1.0);
  vUV = aUV;
  vColor = vec4(aColor.rgb * aColor.a, aColor.a) * uWorldColorAlpha;
  if (effects > 3.5) vColor.a = 0.0;
  vGrey = mod(effects, 4.0) > 1.5 ? 1.0 : 0.0;
  vTexture = aTextureIdAndRound.y;
}`;

const fragment = (textures: number) => `#version 300 es
in vec2 vUV;
in vec4 vColor;
in float vTexture;
in float vGrey;
out vec4 finalColor;
uniform sampler2D uTextures[${textures}];

void main() {
  vec4 color;
  ${Array.from({ length: textures }, (_, i) => `if (vTexture < ${i}.5) color = texture(uTextures[${i}], vUV);`).join('\n  else ')}
  if (vGrey > 0.5) color.rgb = vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114)));
  finalColor = color * vColor;
}`;

let sharedShader: Shader | undefined;

const shaderFor = (textures: number): Shader => {
  sharedShader ??= new Shader({
    glProgram: GlProgram.from({
      name: BATCHER,
      vertex,
      fragment: fragment(textures),
      // Half precision would miss the glyph on a large page.
      preferredFragmentPrecision: 'highp',
    }),
    resources: { batchSamplers: getBatchSamplersUniformGroup(textures) },
  });
  return sharedShader;
};

class QuadBatcher extends Batcher {
  static extension = { type: [ExtensionType.Batcher], name: BATCHER } as const;

  name = BATCHER;
  geometry = new BatchGeometry();
  shader: Shader;
  protected vertexSize = 6;

  constructor(options: BatcherOptions) {
    super(options);
    this.shader = shaderFor(options.maxTextures);
  }

  packAttributes(
    element: BatchableElement,
    floats: Float32Array,
    integers: Uint32Array,
    start: number,
    textureId: number,
  ) {
    const { corners, colors, count, room, effects, view } = element as Quads;
    const { a, b, c, d, tx, ty } = view.groupTransform;
    const alpha = view.drawnAlpha;
    const last = (textureId << 16) | effects;
    let to = start;
    for (let i = 0; i < count * 4; i++) {
      const x = corners[i * 4];
      const y = corners[i * 4 + 1];
      const color = colors[i];
      floats[to] = a * x + c * y + tx;
      floats[to + 1] = b * x + d * y + ty;
      floats[to + 2] = corners[i * 4 + 2];
      floats[to + 3] = corners[i * 4 + 3];
      integers[to + 4] = alpha === 1 ? color : ((color & 0xffffff) | (((color >>> 24) * alpha) << 24)) >>> 0;
      integers[to + 5] = last;
      to += 6;
    }
    floats.fill(0, to, start + room * 24);
  }

  packQuadAttributes() {}

  override packIndex(element: BatchableMeshElement, indices: Uint16Array | Uint32Array, start: number, first: number) {
    let to = start;
    for (let corner = first; corner < first + element.attributeSize; corner += 4) {
      indices[to++] = corner;
      indices[to++] = corner + 1;
      indices[to++] = corner + 2;
      indices[to++] = corner;
      indices[to++] = corner + 2;
      indices[to++] = corner + 3;
    }
  }
}

extensions.add(QuadBatcher);
