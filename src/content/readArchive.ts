import { unzipSync } from 'fflate';

/** As much as an archive may unpack to: many times a chapter, and less than a phone has left. */
const LARGEST = 256 * 1024 ** 2;

const DIRECTORY_END = 0x06054b50;
const DIRECTORY_ENTRY = 0x02014b50;
const FILE_KIND = 0xf000;
const PLAIN_FILE = 0x8000;

interface Entry {
  name: string;
  size: number;
  crc: number;
  isPlain: boolean;
}

/**
 * The files in a zip archive, by their paths. It is read whole before anything is written, and refused whole when
 * it is damaged or a file would land outside the folder it is unpacked into.
 */
export function readArchive(archive: Uint8Array): [name: string, data: Uint8Array][] {
  const entries = readDirectory(archive).filter(({ name }) => !name.endsWith('/'));
  const names = new Set(entries.map(({ name }) => name));
  const strange = entries.find(({ name, isPlain }) => !isPlain || !isInside(name));
  if (strange) throw new Error(`The archive holds "${strange.name}", which is no file of its own folder.`);
  if (names.size < entries.length) throw new Error('The archive holds two files of one name.');
  if (entries.reduce((sum, { size }) => sum + size, 0) > LARGEST) throw new Error('The archive unpacks to too much.');
  const files = unzipSync(archive);
  return entries.map(({ name, crc }) => {
    const data = Object.hasOwn(files, name) ? files[name] : undefined;
    if (!data || getChecksum(data) !== crc) throw new Error(`"${name}" is damaged.`);
    return [name, data];
  });
}

const isInside = (name: string) =>
  !/[\\:\0]/.test(name) && name.split('/').every(part => part !== '' && part !== '.' && part !== '..');

/** The list at the archive's end, which alone tells checksums and links. */
function readDirectory(archive: Uint8Array): Entry[] {
  const view = new DataView(archive.buffer, archive.byteOffset, archive.byteLength);
  let end = archive.length - 22;
  while (end >= 0 && view.getUint32(end, true) !== DIRECTORY_END) end--;
  if (end < 0) throw new Error('This is no whole archive.');
  const entries: Entry[] = [];
  let place = view.getUint32(end + 16, true);
  for (let count = view.getUint16(end + 10, true); count > 0; count--) {
    if (view.getUint32(place, true) !== DIRECTORY_ENTRY) throw new Error("The archive's list is damaged.");
    const [nameLength, extraLength, commentLength] = [28, 30, 32].map(offset => view.getUint16(place + offset, true));
    const name = new TextDecoder().decode(archive.subarray(place + 46, place + 46 + nameLength!));
    const kind = view.getUint16(place + 40, true) & FILE_KIND;
    const crc = view.getUint32(place + 16, true);
    entries.push({ name, crc, size: view.getUint32(place + 24, true), isPlain: !kind || kind === PLAIN_FILE });
    place += 46 + nameLength! + extraLength! + commentLength!;
  }
  return entries;
}

const CHECKSUMS = Uint32Array.from({ length: 256 }, (_, byte) => {
  let sum = byte;
  for (let bit = 0; bit < 8; bit++) sum = sum & 1 ? (sum >>> 1) ^ 0xedb88320 : sum >>> 1;
  return sum;
});

function getChecksum(data: Uint8Array) {
  let sum = -1;
  for (const byte of data) sum = CHECKSUMS[(sum ^ byte) & 255]! ^ (sum >>> 8);
  return ~sum >>> 0;
}
