import Phaser from 'phaser';

type Mesh = Phaser.GameObjects.Mesh2D;
type Batch = Phaser.Renderer.WebGL.RenderNodes.BatchHandlerQuad;

const submitter = Phaser.Renderer.WebGL.RenderNodes.SubmitterMeshToQuad.prototype;
const { run } = submitter;

/** In an ordered mesh each quad takes so many numbers. */
const QUAD = 8;

/** Where the corners of each ordered mesh begin among its vertices, in the order in which they are drawn. */
const known = new WeakMap<number[], Uint16Array>();

function cornersOf(order: number[]): Uint16Array {
  const corners =
    known.get(order) ??
    Uint16Array.from(
      order.filter((_, i) => [0, 1, 2, 6].includes(i % QUAD)),
      i => 4 * i,
    );
  known.set(order, corners);
  return corners;
}

/**
 * The engine asks for a mesh's tint, texture and shader anew for each of its quads, and a full garden has hundreds. Now
 * the first quad asks, and the others take over what it was told.
 */
submitter.run = function (this: typeof submitter, context, object, parentMatrix, transformer, ...light) {
  const mesh = object as Mesh;
  const order = mesh.useOrderedIndices && mesh.texture.source.length === 1 ? mesh.indicesOrdered : undefined;
  const { [this.batchHandler]: own } = mesh.customRenderNodes as Record<string, Batch>;
  const batch = own ?? (mesh.defaultRenderNodes as Record<string, Batch>)[this.batchHandler]!;
  const isRoomy = batch.instanceCount + (order?.length ?? 0) / QUAD < batch.instancesPerBatch;
  if (!order?.length || !isRoomy || mesh.lighting) {
    run.call(this, context, object, parentMatrix, transformer, ...light);
    return;
  }
  const { matrix } = transformer.setupMatrix(context, mesh, parentMatrix);
  this._submitQuad(0, 0, 0, 0, 0, context, mesh, parentMatrix, transformer);
  addQuads(batch, mesh, cornersOf(order), matrix);
};

/** All of the mesh, in place of the quad that the batch has just taken in. Iterators take twice as long. */
function addQuads(batch: Batch, { vertices, flipV }: Mesh, corners: Uint16Array, matrix: Float32Array) {
  const a = matrix[0]!;
  const b = matrix[1]!;
  const c = matrix[2]!;
  const d = matrix[3]!;
  const e = matrix[4]!;
  const f = matrix[5]!;
  const { buffer } = batch.vertexBufferLayout;
  const floats = buffer.viewF32!;
  const colours = buffer.viewU32!;
  let at = (batch.instanceCount - 1) * batch.floatsPerInstance;
  const unit = floats[at + 4]!;
  const tint2 = colours[at + 5]!;
  const tint = colours[at + 6]!;
  for (let i = 0; i < corners.length; i++) {
    const vertex = corners[i]!;
    const x = vertices[vertex]!;
    const y = vertices[vertex + 1]!;
    const v = vertices[vertex + 3]!;
    floats[at++] = x * a + y * c + e;
    floats[at++] = x * b + y * d + f;
    floats[at++] = vertices[vertex + 2]!;
    floats[at++] = flipV ? 1 - v : v;
    floats[at++] = unit;
    colours[at++] = tint2;
    colours[at++] = tint;
  }
  const others = corners.length / 4 - 1;
  batch.instanceCount += others;
  batch.currentBatchEntry.count += others;
}
