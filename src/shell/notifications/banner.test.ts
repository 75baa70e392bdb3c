/*
 * Pins down which messages can be drawn as a banner, and how high a picture becomes on a screen of
 * 400 by 800.
 */
import { bannerKindOf, pictureHeight } from './banner';

const empty = { title: '', body: '', imageUrl: '' };

// An image needs a picture and ignores texts; a card needs a text and ignores the picture.
test.each([
  ['image', { image: 'a.png' }, {}, 'image'],
  ['image', {}, { title: 'Only text' }, undefined],
  ['card', {}, { body: 'Only a body' }, 'card'],
  ['card', { image: 'a.png' }, {}, undefined],
  ['popup', {}, { title: 'Unknown kind' }, undefined],
])('a message of the kind %s with %j and %j is drawn as %s', (inAppMessageType, data, texts, kind) =>
  expect(bannerKindOf({ ...empty, ...texts, data: { ...data, inAppMessageType } })).toBe(kind),
);

// The first two rows mark the limit: 399 stays, 400 is cut to 350. The third is halved to fit the
// width, from 400 to 200.
test.each([
  [{ width: 400, height: 399 }, 399],
  [{ width: 400, height: 400 }, 350],
  [{ width: 800, height: 400 }, 200],
])('a picture of %j is drawn %i high', (picture, height) => expect(pictureHeight(picture, { width: 400, height: 800 })).toBe(height));
