import { expect, test } from 'vitest';
import { deviceFiles } from './deviceFiles';

test('files stay on the device as they were written, until their folder is cleared away', async () => {
  const bytes = new Uint8Array([0, 128, 255]);
  await deviceFiles.makeFolder('test');
  await deviceFiles.removeFolder('test');
  await deviceFiles.write('test/deep/one.png', new Blob([new Uint8Array(9)]));
  await deviceFiles.write('test/deep/one.png', new Blob([bytes]));
  await deviceFiles.write('test/deep/two.json', new Blob(['{}']));
  expect(new Uint8Array(await (await deviceFiles.read('test/deep/one.png')).arrayBuffer())).toEqual(bytes);
  await deviceFiles.remove('test/deep/one.png');
  await expect(deviceFiles.read('test/deep/one.png')).rejects.toBeDefined();
  await deviceFiles.removeFolder('test');
  await expect(deviceFiles.read('test/deep/two.json')).rejects.toBeDefined();
});
