import { join } from 'node:path';
import { clock } from '../clock';
import { fileAt, type StoredFile } from '../files';
import { remembered } from '../memory';

export type IssueAction = 'Resolved' | 'Pending' | 'Escalated';

/** What the debrief said about one part of a visit. */
export interface Observation {
  title: string;
  positives: string[];
  issues: { name: string; action: IssueAction }[];
}

/** An officer's visit to one of those whom she looks after. */
export interface Meeting {
  id: number;
  /** The officer. */
  user_id: number;
  /** The centre; above the sector, the area of the officer who is visited. */
  zone_id: number;
  /** "YYYY-MM-DD" */
  date: string;
  state: 'planned' | 'done' | 'debriefed';
  observations: Observation[];
  recording?: { doc_id: number; file_name: string; file: StoredFile };
}

const SUPERVISOR = 5004;

export const meetings = remembered((): Meeting[] => {
  const lastMonth = (day: number) => clock.now().subtract(1, 'month').date(day).format('YYYY-MM-DD');
  return [
    {
      id: 1,
      user_id: SUPERVISOR,
      zone_id: 1001,
      date: lastMonth(12),
      state: 'debriefed',
      observations: [
        {
          title: 'Infra Visit',
          positives: ['The room is clean.', 'There is safe drinking water.'],
          issues: [
            { name: 'The weighing scale does not work.', action: 'Escalated' },
            { name: 'Rations lie on the floor.', action: 'Resolved' },
          ],
        },
        {
          title: 'Home Visit',
          positives: ['The worker listens to the mother.'],
          issues: [
            { name: 'The growth chart was not explained.', action: 'Pending' },
            { name: 'The next visit was not agreed.', action: 'Resolved' },
          ],
        },
      ],
      recording: { doc_id: 1, file_name: 'voice-note.mp3', file: fileAt(join(__dirname, '../supervision/voiceNote.mp3')) },
    },
    { id: 2, user_id: SUPERVISOR, zone_id: 1002, date: lastMonth(20), state: 'done', observations: [] },
    { id: 3, user_id: SUPERVISOR, zone_id: 1001, date: clock.today(), state: 'planned', observations: [] },
  ];
});
