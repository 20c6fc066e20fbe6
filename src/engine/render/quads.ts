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
/** For each quad. */
const NUMBERS = 20;

/** Textured quads that share a texture: all that a node draws is made of them, and all of a scene go in few calls. */
export class Quads implements BatchableElement {
  readonly batcherName = BATCHER;
  readonly blendMode = 'normal';
  readonly topology = 'triangle-list';
  readonly packAsQuad = false;

  /** x, y, u, v and the colour, 0xaabbggrr, of each corner, round each quad. A plain list: thousands are made at a time. */
  readonly corners: number[] = [];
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

  get count(): number {
    return this.corners.length / NUMBERS;
  }

  /** Adds an upright quad, y up, with a part of the texture. */
  add(left: number, bottom: number, right: number, top: number, { u0, v0, u1, v1 }: TexturePart, color: number) {
    this.corners.push(left, top, u0, v0, color, right, top, u1, v0, color);
    this.corners.push(right, bottom, u1, v1, color, left, bottom, u0, v1, color);
  }

  /** Adds a quad of any shape: x, y, u and v of its corners in their order round it. */
  addCorners(c: readonly number[], color: number) {
    for (let i = 0; i < 16; i += 4) this.corners.push(c[i], c[i + 1], c[i + 2], c[i + 3], color);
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
    const { corners, room, effects, view } = element as Quads;
    const { a, b, c, d, tx, ty } = view.groupTransform;
    const alpha = view.drawnAlpha;
    const last = (textureId << 16) | effects | (view.snaps ? Effect.snap : 0);
    let to = start;
    for (let i = 0; i < corners.length; i += 5) {
      const x = corners[i];
      const y = corners[i + 1];
      const color = corners[i + 4];
      floats[to] = a * x + c * y + tx;
      floats[to + 1] = b * x + d * y + ty;
      floats[to + 2] = corners[i + 2];
      floats[to + 3] = corners[i + 3];
      integers[to + 4] = alpha === 1 ? color : (color & 0xffffff) | (((color >>> 24) * alpha) << 24);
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
