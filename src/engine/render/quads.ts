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
import { DECAY } from './decay.ts';
import { NONE, type NodeView } from './view.ts';

/** How quads are drawn, one bit each. */
export const Effect = {
  /** Without colour; the tint still applies. */
  grey: 1,
  /** Adds its light to what lies behind. */
  glow: 2,
  /** Eaten away with a glowing edge; the colour's red tells how much is left. */
  burn: 4,
  /** The same, but melting into light. */
  dissolve: 8,
} as const;

/** Places in a texture, 0 to 1; v grows downwards. */
export type TexturePart = { u0: number; v0: number; u1: number; v1: number };
export const WHOLE: TexturePart = { u0: 0, v0: 0, u1: 1, v1: 1 };

const BATCHER = 'quads';
/** What describes a quad: its colour, and x, y, u and v of each corner. */
const NUMBERS = 17;
/** A little more than a half: places between two pixels must all go the same way, and hundredths of a pixel are common. */
const HALF = 0.503;

/** Textured quads that share a texture: all that a node draws is made of them, and all of a scene go in few calls. */
export class Quads implements BatchableElement {
  readonly batcherName = BATCHER;
  readonly blendMode = 'normal';
  readonly topology = 'triangle-list';
  readonly packAsQuad = false;

  /** For each quad its colour, 0xaabbggrr, then x, y, u and v of its corners in their order round it. */
  numbers: readonly number[] = NONE;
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
    return this.numbers.length / NUMBERS;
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
out float vLeft;
out float vMelts;
uniform mat3 uProjectionMatrix;

void main() {
  gl_Position = vec4((uProjectionMatrix * vec3(aPosition, 1.0)).xy, 0.0, 1.0);
  vUV = aUV;
  float effects = aTextureIdAndRound.x;
  bool isGoing = effects > 3.5;
  vec3 tint = isGoing ? vec3(1.0, aColor.gb) : aColor.rgb;
  vColor = vec4(tint * aColor.a, mod(effects, 4.0) > 1.5 ? 0.0 : aColor.a);
  vLeft = isGoing ? aColor.r : -1.0;
  vMelts = effects > 7.5 ? 1.0 : 0.0;
  vGrey = mod(effects, 2.0);
  vTexture = aTextureIdAndRound.y;
}`;

const fragment = (textures: number) => `#version 300 es
in vec2 vUV;
in vec4 vColor;
in float vTexture;
in float vGrey;
in float vLeft;
in float vMelts;
out vec4 finalColor;
uniform sampler2D uTextures[${textures}];
${DECAY}

void main() {
  vec4 color;
  ${Array.from({ length: textures }, (_, i) => `if (vTexture < ${i}.5) color = texture(uTextures[${i}], vUV);`).join('\n  else ')}
  if (vGrey > 0.5) color.rgb = vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114)));
  if (vLeft > -0.5) color = vMelts > 0.5 ? dissolve(color, vUV, vLeft) : burn(color, vUV, vLeft);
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
    const { numbers, room, effects, view } = element as Quads;
    const { a, b, c, d, tx, ty, alpha, snaps } = view;
    const last = (textureId << 16) | effects;
    let to = start;
    for (let quad = 0; quad < numbers.length; quad += NUMBERS) {
      const whole = numbers[quad];
      const color = (whole & 0xffffff) | (((whole >>> 24) * alpha) << 24);
      for (let i = quad + 1; i < quad + NUMBERS; i += 4) {
        const x = a * numbers[i] + c * numbers[i + 1] + tx;
        const y = b * numbers[i] + d * numbers[i + 1] + ty;
        floats[to] = snaps ? Math.floor(x + HALF) : x;
        floats[to + 1] = snaps ? Math.floor(y + HALF) : y;
        floats[to + 2] = numbers[i + 2];
        floats[to + 3] = numbers[i + 3];
        integers[to + 4] = color;
        integers[to + 5] = last;
        to += 6;
      }
    }
    const end = start + room * 24;
    if (to < end) floats.fill(0, to, end);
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
