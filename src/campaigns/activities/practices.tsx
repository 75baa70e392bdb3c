import { Api } from '../../core/request';
import { VeloraMultiSelectDropdown } from '../../ui/choices';
import { FieldFrame } from '../../ui/fields';
import { centreFields, createdBy, updatedBy } from '../shared/centre';
import { LongText } from '../shared/LongText';
import { chosenIn, dayOf, flagsOf, type DayActivity, type FieldsProps, type Sending } from './activity';
import { DayRecordScreen } from './DayRecordScreen';

const CATEGORIES = {
  'Traditional/Tribal Attire Showcase': 'is_traditional_or_tribal_attire_showcase',
  'Storytelling (Legends, Folk Tales)': 'is_storytelling',
  'Traditional Food Preparation / Display': 'is_traditional_food_preparation_or_display',
  'Traditional/Folk Dance / Performing Arts': 'is_traditional_folk_dance_or_arts',
};
const OTHERS = 'Others-Specify';

interface Values {
  chosen: string[];
  others_specify: string;
}

const lacksOthers = ({ chosen, others_specify }: Values) => chosen.includes(OTHERS) && others_specify === '';

const Fields = ({ values, change }: FieldsProps<Values>) => (
  <>
    <FieldFrame label="Activity Category" mandate>
      <VeloraMultiSelectDropdown
        label="Activity Category"
        data={[...Object.keys(CATEGORIES), OTHERS]}
        selectedItems={values.chosen}
        setSelectedItems={chosen => change(chosen.includes(OTHERS) ? { chosen } : { chosen, others_specify: '' })}
      />
    </FieldFrame>
    {values.chosen.includes(OTHERS) && (
      <LongText
        label={OTHERS}
        mandate
        placeholder="Enter here..."
        maxLength={150}
        value={values.others_specify}
        onChangeText={text => change({ others_specify: text.replace(/[^A-Za-z0-9 ]/g, '') }, text !== '')}
      />
    )}
  </>
);

const body = ({ values, record, session, now, photo_path }: Sending<Values>) => ({
  ...(record ?? { is_water_sample_testing_undertaken: '0' }),
  ...flagsOf(CATEGORIES, values.chosen),
  others_specify: values.others_specify,
  awc_id: session.awc_id,
  data_entered_date: dayOf(now),
  photo_path,
});

export const practices: DayActivity<Values> = {
  title: 'Sharing Indigenous Practices',
  api: {
    list: Api.INDIGENOUS_PRACTICES_LIST,
    save: Api.INDIGENOUS_PRACTICES_SAVE,
    update: Api.INDIGENOUS_PRACTICES_UPDATE,
  },
  dateKeys: ['year_month_date'],
  lang: 'en',
  beforeLoad: 'submit',
  silentLoad: true,
  photoName: 'sharing_indigenous_practices',
  Fields,
  valuesOf: record => ({
    chosen: [...chosenIn(CATEGORIES, record), ...(record?.others_specify ? [OTHERS] : [])],
    others_specify: String(record?.others_specify ?? ''),
  }),
  canSend: ({ values, touched }) => touched && !lacksOthers(values),
  objection: values => (lacksOthers(values) ? 'Others-Specify field is requierd.' : undefined),
  saveBody: sending => ({
    ...body(sending),
    ...centreFields(sending.session),
    ...createdBy(sending.session.velora_zovorad_id),
  }),
  updateBody: sending => ({ ...body(sending), ...updatedBy(sending.session.velora_zovorad_id) }),
};

export const SharingIndigenousPractices = () => <DayRecordScreen activity={practices} />;
