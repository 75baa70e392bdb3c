import type { ReactElement } from 'react';
import { showError } from '../core/toast';
import { useLoad } from '../ui/hooks';
import { EmptyList } from '../ui/lists';
import { SearchList } from '../ui/search';
import type { MigratedBeneficiaryRow } from './people';

interface Props {
  load: () => Promise<MigratedBeneficiaryRow[]>;
  placeholder: string;
  row: (row: MigratedBeneficiaryRow) => ReactElement;
}

/** Fetched at every focus and never kept: after a failure it shows nobody. */
export function MigratedList({ load, ...list }: Props) {
  const { data, fault, isBusy } = useLoad(load, { onFault: showError });
  return <SearchList rows={fault ? undefined : data} isBusy={isBusy} empty={<EmptyList text="No data available" />} {...list} />;
}
