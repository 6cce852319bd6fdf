import { Capacitor } from '@capacitor/core';
import { Directory, Filesystem } from '@capacitor/filesystem';
import { Share } from '@capacitor/share';

/** The device's share sheet, or the browser's. */
export class SocialSharing {
  /** Many a browser on a desk has nobody to give a picture to. */
  get canSharePictures(): boolean {
    const picture = new File([], nameOf(0), { type: 'image/png' });
    return Capacitor.isNativePlatform() || Boolean(navigator.canShare?.({ files: [picture] }));
  }

  /** Files are pictures as data addresses. Ends when they were shared; rejects when the player or the device refused. */
  async share(text?: string, title?: string, pictures: string[] = [], url?: string): Promise<void> {
    if (Capacitor.isNativePlatform())
      await Share.share({ text, title, files: await Promise.all(pictures.map(store)), url });
    else await shareInBrowser({ text, title, files: await Promise.all(pictures.map(toFile)), url });
  }
}

const nameOf = (i: number) => `verdalune${i || ''}.png`;

/** Other apps can only take a picture from a file. The folder is the device's to sweep. */
async function store(picture: string, i: number): Promise<string> {
  const data = picture.replace(/^.*,/, '');
  const { uri } = await Filesystem.writeFile({ path: nameOf(i), directory: Directory.Cache, data });
  return uri;
}

async function toFile(picture: string, i: number): Promise<File> {
  const blob = await (await fetch(picture)).blob();
  return new File([blob], nameOf(i), { type: blob.type });
}

async function shareInBrowser(content: ShareData) {
  if (!navigator.canShare?.(content)) throw new Error('This browser cannot share that.');
  await navigator.share(content);
}
