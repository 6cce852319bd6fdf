import { Share } from '@capacitor/share';

/** The device's share sheet. */
export class SocialSharing {
  share(text?: string, title?: string, files?: string[], url?: string) {
    return Share.share({ text, title, files, url });
  }
}
