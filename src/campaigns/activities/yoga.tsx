import { Api } from '../../core/request';
import { VeloraMultiSelectDropdown, VeloraSelect } from '../../ui/choices';
import { FieldFrame } from '../../ui/fields';
import { updatedBy } from '../shared/centre';
import { chosenIn, flagsOf, reportFields, type DayActivity, type FieldsProps, type Sending } from './activity';
import { DayRecordScreen } from './DayRecordScreen';

const CATEGORIES = ['Yoga', 'Sports'].map(option => ({ option, value: option }));

const FOCUS = {
  'Children(0-3y)': 'focus_of_activity_children_0_3y',
  'Children(3-6y)': 'focus_of_activity_children_3y_6y',
  'Adolescent Girls': 'focus_of_activity_children_adolescent_girl',
  'Lactating Mothers': 'focus_of_activity_children_lactating_mother',
  'Pregnant Women': 'focus_of_activity_children_pregnant_women',
};
const FOCUS_SHOWN = ['Children(0-3y)', 'Children(3-6y)', 'Adolescent Girls', 'Pregnant Women', 'Lactating Mothers'];

interface Values {
  activity_category: string;
  focus: string[];
}

const Fields = ({ values, change }: FieldsProps<Values>) => (
  <>
    <VeloraSelect
      label="Activity Category"
      mandate
      placeholder="Select"
      items={CATEGORIES}
      selectedValue={values.activity_category}
      setSelectedValue={category => change({ activity_category: String(category) })}
    />
    <FieldFrame label="Focus of Activity" mandate>
      <VeloraMultiSelectDropdown
        label="Focus of Activity"
        data={FOCUS_SHOWN}
        selectedItems={values.focus}
        setSelectedItems={focus => change({ focus })}
      />
    </FieldFrame>
  </>
);

const body = (sending: Sending<Values>) => ({
  ...sending.record,
  activity_category: sending.values.activity_category,
  ...flagsOf(FOCUS, sending.values.focus),
  ...reportFields(sending),
});

export const yoga: DayActivity<Values> = {
  title: 'Age Appropriate Yoga/Sports',
  api: { list: Api.YOGA_SPORTS__LIST, save: Api.YOGA_SPORTS__SAVE, update: Api.YOGA_SPORTS__UPDATE },
  dateKeys: ['year_month_date'],
  beforeLoad: 'no button',
  photoName: 'yoga_sports',
  Fields,
  valuesOf: record => ({ activity_category: String(record?.activity_category ?? ''), focus: chosenIn(FOCUS, record) }),
  canSend: ({ values, touched, hasPhoto }) => touched && hasPhoto && values.activity_category !== '' && values.focus.length > 0,
  saveBody: body,
  updateBody: sending => ({ ...body(sending), ...updatedBy(sending.session.id) }),
};

export const AgeAppropriateYogaSports = () => <DayRecordScreen activity={yoga} />;
