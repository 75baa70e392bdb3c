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

/** One answer of a meeting's checklists, under the title of its step. */
export interface Finding {
  title: string;
  text: string;
  /** Only a poor answer has one. */
  problem?: string;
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
  /** The visits as they were sent at its end, and what their answers have shown. */
  visits?: unknown[];
  findings?: Finding[];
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
    {
      id: 2,
      user_id: SUPERVISOR,
      zone_id: 1002,
      date: lastMonth(20),
      state: 'done',
      findings: [
        { title: 'Infra Visit: Infra', text: 'How clean is the centre? Good' },
        { title: 'Infra Visit: Infra', text: 'Is there safe drinking water? No', problem: 'There is no safe drinking water.' },
        { title: 'Infra Visit: Pre-school', text: 'Are the play materials in use? Yes' },
      ],
      observations: [],
    },
    { id: 3, user_id: SUPERVISOR, zone_id: 1001, date: clock.today(), state: 'planned', observations: [] },
  ];
});

/** Never one of an earlier run either: a phone keeps its visits under that id for ever. */
export const newMeetingId = () => Math.max(Math.floor(Date.now() / 1000), ...meetings().map(({ id }) => id + 1));
