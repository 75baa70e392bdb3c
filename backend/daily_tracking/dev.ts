/*
 * Offers a control that marks a centre as open today, by the servers' clock, in the same day
 * record that the daily tracking routes read.
 */
import { clock } from '../clock';
import { centreDay } from '../data/days';
import { controls } from '../dev/controls';

export default controls({
  'open-centre': {
    title: 'Open a centre',
    text: "As its worker does in the morning, so that a phone that asks afterwards doesn't lead to the day's tracker first.",
    example: { awc_id: 1002 },
    run({ awc_id }) {
      const now = clock.now();
      Object.assign(centreDay(awc_id, now.format('YYYY-MM-DD')), { awc_opened: 1, opened_at: now.format() });
    },
  },
});
