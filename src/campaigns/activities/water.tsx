import { YES_NO } from '../../core/forms/build';
import { Api } from '../../core/request';
import { VeloraMultiSelectDropdown, VeloraRadioNew } from '../../ui/choices';
import { FieldFrame, VeloraInput } from '../../ui/fields';
import { Heading } from '../shared/CampaignForm';
import { updatedBy } from '../shared/centre';
import { chosenIn, flagsOf, reportFields, type DayActivity, type FieldsProps, type Sending } from './activity';
import { DayRecordScreen } from './DayRecordScreen';

const AWARENESS = 'Awareness on safe sources of drinking water';
const HANDWASHING = 'Demonstration of handwashing with soap';
const PURIFICATION = 'Household-level water purification techniques';
const RAINWATER = 'Rainwater harvesting';

const TOPICS = {
  [AWARENESS]: 'awarness_on_safe_source_of_drinking_water',
  [HANDWASHING]: 'demonstration_of_handwashing_with_soap',
  [PURIFICATION]: 'household_level_water_purification_techniques',
  [RAINWATER]: 'rainwater_harvesting',
};

const AMOUNTS = [
  ['sanction_of_new_drinking_water_scheme', 'Sanction Of New Drinking Water Scheme'],
  ['augmentation_of_existing_drinking_water_facility', 'Augmentation Of Existing Drinking Water Facility'],
] as const;

interface Values {
  sanction_of_new_drinking_water_scheme: string;
  augmentation_of_existing_drinking_water_facility: string;
  is_water_sample_testing_undertaken: string;
  topics: string[];
}

const Fields = ({ values, change }: FieldsProps<Values>) => (
  <>
    <VeloraRadioNew
      label="Drinking Water Connection Available at AWC?"
      mandate
      render_type="horizontal"
      options={YES_NO}
      value="0"
      disabled
    />
    <Heading text="Sanction of Drinking Water Scheme During the Saptaah(If Applicable):" />
    {AMOUNTS.map(([field, label]) => (
      <VeloraInput
        key={field}
        label={label}
        placeholder="Enter Amount"
        keyboardType="number-pad"
        value={values[field]}
        onChangeText={text => change({ [field]: text.replace(/\D/g, '').slice(0, 6) })}
      />
    ))}
    <VeloraRadioNew
      label="Is Water Sample Testing undertaken?"
      mandate
      render_type="horizontal"
      options={YES_NO}
      value={values.is_water_sample_testing_undertaken}
      setSelected={answer => change({ is_water_sample_testing_undertaken: String(answer) })}
    />
    <FieldFrame label="Awareness session conducted by Nal Jal Mitra" mandate>
      <VeloraMultiSelectDropdown
        label="Awareness session conducted by Nal Jal Mitra"
        data={[AWARENESS, PURIFICATION, HANDWASHING, RAINWATER]}
        selectedItems={values.topics}
        setSelectedItems={topics => change({ topics })}
      />
    </FieldFrame>
  </>
);

/** Save and update alike name both who made the record and who changed it. */
function body(sending: Sending<Values>) {
  const { topics, ...answers } = sending.values;
  return {
    ...(sending.record ?? { is_drinking_water_connection_available: '0' }),
    ...answers,
    ...flagsOf(TOPICS, topics),
    ...reportFields(sending),
    ...updatedBy(sending.session.id),
  };
}

export const water: DayActivity<Values> = {
  title: 'Nal Jal Mitras',
  api: { list: Api.NAL_JAL_MITRAS_LIST, save: Api.NAL_JAL_MITRAS_SAVE, update: Api.NAL_JAL_MITRAS_UPDATE },
  dateKeys: ['year_month_date'],
  beforeLoad: 'no button',
  photoName: 'nal_jal_mitras',
  Fields,
  valuesOf(record) {
    const text = (field: keyof Values) => String(record?.[field] ?? '');
    return {
      sanction_of_new_drinking_water_scheme: text('sanction_of_new_drinking_water_scheme'),
      augmentation_of_existing_drinking_water_facility: text('augmentation_of_existing_drinking_water_facility'),
      is_water_sample_testing_undertaken: text('is_water_sample_testing_undertaken'),
      topics: chosenIn(TOPICS, record),
    };
  },
  canSend: ({ values, touched, hasPhoto }) =>
    touched && hasPhoto && values.is_water_sample_testing_undertaken !== '' && values.topics.length > 0,
  saveBody: body,
  updateBody: body,
};

export const NalJalMitras = () => <DayRecordScreen activity={water} />;
