import { View } from 'react-native';
import { Api } from '../../core/request';
import { countOf } from '../../core/text/numbers';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { Heading } from '../shared/CampaignForm';
import { centreFields, createdBy, updatedBy } from '../shared/centre';
import { CountBox } from '../shared/CountBox';
import { countsOf } from '../shared/counts';
import { dayOf, type DayActivity, type FieldsProps, type Sending } from './activity';
import { DayRecordScreen } from './DayRecordScreen';

const ROWS = {
  adult_male: { group: 'Adults', label: 'Male', icon: 'face-man' },
  adult_female: { group: 'Adults', label: 'Female', icon: 'face-woman' },
  children_male: { group: 'Children', label: 'Male', icon: 'human-male-child' },
  children_female: { group: 'Children', label: 'Female', icon: 'human-female-girl' },
  adolescent_girl: { group: 'Children', label: 'Adolescent Girls', icon: 'human-female' },
} as const;

type Field = keyof typeof ROWS;
type Counts = Record<Field, number>;
const FIELDS = Object.keys(ROWS) as Field[];

function Fields({ values, change }: FieldsProps<Counts>) {
  const box = (field: Field) => (
    <CountBox
      {...ROWS[field]}
      value={values[field]}
      read={text => countOf(text.replace(/\D/g, ''))}
      onChange={count => change({ [field]: count })}
    />
  );
  return (
    <>
      <Heading text="Participants Count" mandate />
      <VeloraText style={LOOK.note}>Adults</VeloraText>
      {box('adult_male')}
      {box('adult_female')}
      <VeloraText style={LOOK.note}>Children</VeloraText>
      {box('children_male')}
      {box('children_female')}
      <View style={LOOK.row} />
      {box('adolescent_girl')}
    </>
  );
}

const countsOfDay = ({ values, session, now }: Sending<Counts>) => ({
  awc_id: session.awc_id,
  current_date: dayOf(now),
  ...values,
  data_entered_date: dayOf(now),
});

export const participation: DayActivity<Counts> = {
  title: 'Daily Participation Details',
  api: { list: Api.DAILY_PARTICIPANTS_LIST, save: Api.DAILY_PARTICIPANTS_ADDED, update: Api.DAILY_PARTICIPANTS_UPDATE },
  dateKeys: ['current_date', 'data_entered_date'],
  lang: 'en',
  beforeLoad: 'submit',
  showsProgress: true,
  Fields,
  valuesOf: record => countsOf(FIELDS, record),
  canSend: ({ values, record }) =>
    FIELDS.some(field => values[field] !== countOf(record?.[field])) && FIELDS.some(field => values[field] > 0),
  saveBody: sending => ({
    ...countsOfDay(sending),
    ...createdBy(sending.session.velora_zovorad_id),
    ...centreFields(sending.session),
  }),
  updateBody: sending => ({ ...countsOfDay(sending), ...updatedBy(sending.session.velora_zovorad_id) }),
};

export const DailyParticipationDetails = () => <DayRecordScreen activity={participation} />;
