import { mkdir, mkdtemp, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';

/** A folder of content with these JSON files. */
export async function makeContent(files: Record<string, unknown>) {
  const folder = await mkdtemp(join(tmpdir(), 'content-'));
  for (const [name, data] of Object.entries(files)) {
    await mkdir(dirname(join(folder, name)), { recursive: true });
    await writeFile(join(folder, name), JSON.stringify(data));
  }
  return folder;
}
