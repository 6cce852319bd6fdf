import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join, posix } from 'node:path';

export const fingerprintOf = (...parts: (string | Buffer)[]) => {
  const hash = createHash('sha1');
  for (const part of parts) hash.update(part).update('\0');
  return hash.digest('base64url');
};

/** The files under `art/` as they are now, each read once. All paths begin with "art/". */
export class Sources {
  readonly files: string[];
  private readonly texts = new Map<string, string>();
  private readonly fingerprints = new Map<string, string>();

  constructor() {
    this.files = readdirSync('art', { recursive: true, withFileTypes: true })
      .filter(entry => entry.isFile() && !entry.name.startsWith('.'))
      .map(entry => join(entry.parentPath, entry.name).replaceAll('\\', '/'))
      .sort();
  }

  text(file: string): string {
    let text = this.texts.get(file);
    if (text === undefined) this.texts.set(file, (text = readFileSync(file, 'utf8')));
    return text;
  }

  fingerprint(file: string): string {
    let print = this.fingerprints.get(file);
    if (!print) this.fingerprints.set(file, (print = fingerprintOf(readFileSync(file))));
    return print;
  }

  /** A module and all modules of ours that it imports. Types alone draw nothing. */
  codeOf(module: string, found = new Set<string>()): Set<string> {
    if (found.has(module)) return found;
    found.add(module);
    const code = this.text(module).replace(/^(import|export) type [^;]*;/gm, '');
    for (const [, path] of code.matchAll(/(?:from|import)\s*\(?\s*'(\.[^']+)'/g)) {
      const target = posix.join(module, '..', path!);
      const file = [target, `${target}.ts`, posix.join(target, 'index.ts')].find(
        name => /\.\w+$/.test(name) && existsSync(name),
      );
      if (file) this.codeOf(file, found);
    }
    return found;
  }
}
