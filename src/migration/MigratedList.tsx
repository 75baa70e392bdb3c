import type { ReactElement } from 'react';
import { showError } from '../core/toast';
import { useLoad } from '../ui/hooks';
import { EmptyList } from '../ui/lists';
import { SearchList } from '../ui/search';
import type { MigratedBeneficiaryRow } from './people';

interface Props {
  load: () => Promise<MigratedBeneficiaryRow[]>;
  placeholder: string;
  /** A row that isn't current may be of somebody who has been taken back already. */
  row: (row: MigratedBeneficiaryRow, isCurrent: boolean) => ReactElement;
}

/** Fetched at every focus and never kept: after a failure it shows nobody. */
export function MigratedList({ load, row, ...list }: Props) {
  const { data, fault, isBusy, isCurrent } = useLoad(load, { onFault: showError });
  return (
    <SearchList
      rows={fault ? undefined : data}
      isBusy={isBusy}
      empty={<EmptyList text="No data available" />}
      row={one => row(one, isCurrent)}
      {...list}
    />
  );
}
