import dayjs from 'dayjs';
import { useI18n } from '../../core/i18n';
import { Api } from '../../core/request';
import { countOf } from '../../core/text/numbers';
import { VeloraInput } from '../../ui/fields';
import { centreFields, createdBy, updatedBy } from '../shared/centre';
import { CountBox } from '../shared/CountBox';
import { dayOf, type DayActivity, type FieldsProps } from './activity';
import { DayRecordScreen } from './DayRecordScreen';

interface Values {
  /** The day on which the screen opened. */
  rally_date: string;
  total_participants: number;
}

function Fields({ values, isUpdate, change }: FieldsProps<Values>) {
  const { t } = useI18n();

  /** The buttons don't take a stored rally below 1; typing can, and a lone "0" is then no change worth saving. */
  const count = (total: number, typed?: string) =>
    change({ total_participants: typed === undefined && isUpdate ? Math.max(1, total) : total }, typed !== '0');

  return (
    <>
      <VeloraInput accessibilityLabel={t('Date')} editable={false} value={dayjs(values.rally_date).format('DD-MM-YYYY')} />
      <CountBox label="Total Participants" max={9999} read={countOf} value={values.total_participants} onChange={count} />
    </>
  );
}

export const rally: DayActivity<Values> = {
  title: 'Community Rally',
  api: { list: Api.COMMUNITY_RALLY_LIST, save: Api.COMMUNITY_RALLY_SAVE, update: Api.COMMUNITY_RALLY_UPDATE },
  dateKeys: ['rally_date'],
  lang: 'en',
  beforeLoad: 'submit',
  silentLoad: true,
  // The storage has no place of its own for rallies.
  photoName: 'sharing_indigenous_practices',
  Fields,
  valuesOf: (record, today) => ({ rally_date: today, total_participants: countOf(record?.total_participants) }),
  canSend: ({ touched }) => touched,
  objection: values => (values.total_participants === 0 ? 'The total participants must be at least 1.' : undefined),
  saveBody: ({ values, session, now, photo_path }) => ({
    awc_id: session.awc_id,
    ...values,
    photo_path,
    created_at: now.format('YYYY-MM-DDTHH:mm:ssZ'),
    ...createdBy(session.velora_zovorad_id),
    ...centreFields(session),
  }),
  updateBody: ({ values, session, now, photo_path }) => ({
    awc_id: session.awc_id,
    ...updatedBy(session.velora_zovorad_id),
    ...values,
    rally_date: dayOf(now),
    photo_path,
  }),
};

export const CommunityRally = () => <DayRecordScreen activity={rally} />;
