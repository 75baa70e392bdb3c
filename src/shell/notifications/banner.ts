import type { PushMessage } from '../../platform/push';

export type BannerKind = 'modal' | 'image' | 'card' | 'topBanner';

/** How the message is drawn; nothing when its kind is unknown or lacks the text or picture that it needs. */
export function bannerKindOf({ title, body, imageUrl, data }: PushMessage): BannerKind | undefined {
  switch (data.inAppMessageType) {
    case 'image':
      return imageUrl || data.image ? 'image' : undefined;
    case 'modal':
    case 'card':
    case 'topBanner':
      return title || body ? data.inAppMessageType : undefined;
    default:
      return undefined;
  }
}

/** The picture at the size that fits the screen; a tall one is cut down. */
export function pictureHeight(picture: Size, screen: Size): number {
  const height = picture.height * Math.min(screen.width / picture.width, screen.height / picture.height);
  return height < 400 ? height : 350;
}

interface Size {
  width: number;
  height: number;
}
