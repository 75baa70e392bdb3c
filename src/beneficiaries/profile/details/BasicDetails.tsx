import { useState } from 'react';
import { useIsOnline } from '../../../ui/hooks';
import { CustomText, VeloraText } from '../../../ui/text';
import { useToday } from '../../../ui/useToday';
import type { EditedField } from '../edit/fields';
import { Detail, Pencil, TEXT } from '../parts';
import { isFromHealthList, type Profile } from '../profile';
import { basicRows, shortRows, type Row } from './rows';
import type { Growth } from './useDetails';

const EDITABLE: (EditedField & Row[0])[] = ['Residence Type', 'Husband Name', 'Name In Local Language', 'Child Going To'];

/** What older records hold in place of a value. */
const UNSET: Partial<Record<Row[0], string[]>> = {
  'Residence Type': ['None', 'No'],
  'Birth Registration No.': ['', 'None', 'No'],
};

/** A child that goes to school doesn't come back to the centre. */
const editedBy = ([label, value]: Row) =>
  label === 'Child Going To' && value === 'School' ? undefined : EDITABLE.find(field => field === label);

/** From a health list, the short rows give way to the category's when the growth details arrive, until the record changes. */
function useRows(profile: Profile, growth: Growth | undefined): Row[] {
  const { record, screen } = profile;
  const today = useToday();
  const [atGrowth, setAtGrowth] = useState<{ growth?: Growth; record?: unknown }>({});
  if (atGrowth.growth !== growth) setAtGrowth({ growth, record });

  const rows = basicRows(record, screen, today);
  const isShort = isFromHealthList(profile) && (atGrowth.record !== record || rows.length === 0);
  return isShort ? shortRows(record, screen, today) : rows;
}

interface Props {
  profile: Profile;
  growth: Growth | undefined;
  onEdit: (field: EditedField) => void;
}

export function BasicDetails({ profile, growth, onEdit }: Props) {
  const isOnline = useIsOnline();
  return useRows(profile, growth).map(row => {
    const [label, value] = row;
    const field = isOnline && editedBy(row);
    return (
      <Detail key={label} label={label} end={field && <Pencil field={field} onPress={() => onEdit(field)} />}>
        {label === 'Mother Name' ? (
          <CustomText numberOfLines={1} style={[TEXT.value, { maxWidth: '100%' }]}>
            {value}
          </CustomText>
        ) : (
          <VeloraText style={TEXT.value}>{UNSET[label]?.includes(value) ? '---' : value}</VeloraText>
        )}
      </Detail>
    );
  });
}
