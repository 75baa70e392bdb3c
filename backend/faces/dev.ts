/*
 * Lets a tester steer the face checks through one control, which changes the shared video switches
 * and the holding of matches. A value outside the allowed list throws.
 */
import { controls } from '../dev/controls';
import { SHOWN, videos } from './comparison';
import { holdMatches, HOLDS } from './matches';

function oneOf<Value>(name: string, value: Value, allowed: readonly unknown[]): Value {
  if (!allowed.includes(value)) throw new Error(`"${name}" is one of: ${allowed.join(', ')}.`);
  return value;
}

export default controls({
  'face-match': {
    title: 'Face match',
    text:
      '"pending": "once" answers the first question about the next match with "pending", "always" every one, until "no". ' +
      `"video" says whom a recorded video shows: ${SHOWN.map(name => `"${name}"`).join(', ')}. ` +
      "At a ration a stranger's video gives the code 40102, nobody's 40103, and one that isn't \"live\" 40104.",
    example: { pending: 'once', video: 'the right person', live: true },
    run({ pending, video, live }) {
      // Each switch is compared with undefined, so that a sent false still counts and one left out
      // keeps its setting.
      if (live !== undefined) videos().isLive = oneOf('live', live, [true, false]);
      if (pending !== undefined) holdMatches(oneOf('pending', pending, HOLDS));
      if (video !== undefined) videos().show = oneOf('video', video, SHOWN);
    },
  },
});
