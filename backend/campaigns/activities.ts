import { checkCentre } from '../access';
import { refuseFields, type Call } from '../area';
import { remembered } from '../memory';
import { checkPhoto, stamp } from './checks';

type DayRecord = Record<string, any>;

interface Activity {
  /** The key under which a list request names its day, and that under which a record does. */
  askedBy: string;
  datedBy: string;
  /** Whether the list answers with the record itself instead of a list of one. */
  answersRecord?: true;
  /** Fields that are 0 or 1, and come back as numbers. */
  flags?: RegExp;
  check?: (record: DayRecord) => void;
}

const PRACTICES = /^is_(traditional|storytelling)/;
const BY_DAY = { askedBy: 'year_month_date', datedBy: 'data_entered_date' };

const ACTIVITIES = {
  participation: { askedBy: 'current_date', datedBy: 'data_entered_date', answersRecord: true },
  yoga: { ...BY_DAY, flags: /^focus_of_activity_/ },
  practices: {
    ...BY_DAY,
    flags: PRACTICES,
    check(record) {
      const hasCategory = Object.keys(record).some(field => PRACTICES.test(field) && record[field] === 1);
      if (!hasCategory && !record.others_specify) throw refuseFields({ category: 'Choose at least one activity category.' });
    },
  },
  water: { ...BY_DAY, flags: /^(awarness|household|demonstration|rainwater)_/ },
  rally: { askedBy: 'rally_date', datedBy: 'rally_date', answersRecord: true },
} satisfies Record<string, Activity>;

/** By activity, centre and day. */
const records = remembered(() => new Map<string, DayRecord>());

/** The list, the save and the update of one of the day's activities. */
export function dayActivity(name: keyof typeof ACTIVITIES) {
  const { askedBy, datedBy, answersRecord, flags, check }: Activity = ACTIVITIES[name];

  function keyOf(call: Call, dateField: string) {
    checkCentre(call);
    const day = call.body[dateField];
    if (!/^\d{4}-\d\d-\d\d$/.test(day)) throw refuseFields({ [dateField]: 'The date is missing.' });
    return `${name} ${call.user.awcId} ${day}`;
  }

  function store(call: Call, isUpdate: boolean) {
    const key = keyOf(call, datedBy);
    const stored = records().get(key);
    if (stored && !isUpdate) throw refuseFields({ [datedBy]: 'This day has a record already.' });
    if (!stored && isUpdate) throw refuseFields({ [datedBy]: 'This day has no record to update.' });
    checkPhoto(call, 'photo_path');

    const record: DayRecord = { id: records().size + 1, ...stored, ...call.body, ...stamp(call) };
    for (const field of Object.keys(record)) if (flags?.test(field)) record[field] = Number(record[field]);
    check?.(record);
    records().set(key, record);
  }

  return {
    list(call: Call) {
      const record = records().get(keyOf(call, askedBy));
      if (!record) return [];
      return answersRecord ? record : [record];
    },
    save: (call: Call) => store(call, false),
    update: (call: Call) => store(call, true),
  };
}
