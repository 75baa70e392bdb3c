import type { ReactNode } from 'react';
import { PersonRow } from '../../ui/lists';
import type { TaskRecord } from './useTasks';

interface Props {
  record: TaskRecord;
  /** The local name, else the English one, unless told. */
  name?: string;
  /** Whose drawing a child of 3 to 6 gets whose gender isn't known. */
  unknownGender?: 'F' | 'M';
  right?: ReactNode;
  bottom?: ReactNode;
  /** Says so when the beneficiary's account is still being created. */
  tellsPending?: boolean;
  onPress?: () => void;
  /** The lines below the name. */
  children?: ReactNode;
}

export function TaskRow({ record, name, unknownGender = 'F', ...props }: Props) {
  const { right, bottom, tellsPending, onPress, children } = props;
  const gender = record.gender === 'M' || record.gender === 'F' ? record.gender : unknownGender;
  return (
    <PersonRow
      type={record.beneficiary_type}
      gender={gender}
      name={name === undefined ? record.name_native || record.name : name}
      onItemClick={onPress}
      item={tellsPending ? record : undefined}
      rightComponent={right}
      bottomComponent={bottom}
    >
      {children}
    </PersonRow>
  );
}
