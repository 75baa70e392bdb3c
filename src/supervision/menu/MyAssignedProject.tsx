import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useSession } from '../../core/sessionIds';
import { Icon } from '../../ui/Icon';
import { CustomText, VeloraText } from '../../ui/text';
import { FONT_SIZE } from '../../ui/tokens';
import { useCharge, useMissingCharges, useRole } from '../charge';
import { Card, Grow, initialsOfOfficer, Line, ORANGE, SheetScreen, shortName, TitleLine, TYPE } from '../kit';
import { labelsOf } from '../roles';
import { Initials } from './Initials';

const ROWS = [
  { field: 'district_name', label: 'District Name', icon: 'map' },
  { field: 'project_name', label: 'Project Name', icon: 'office-building' },
  { field: 'project_id', label: 'Project Code', icon: 'pound' },
  { field: 'sector_name', label: 'Sector Name', icon: 'office-building' },
  { field: 'sector_id', label: 'Sector Code', icon: 'pound' },
] as const;

/** Where the charge in use lies. */
export function MyAssignedProject() {
  const { t } = useI18n();
  const officer = useSession();
  const charge = useCharge();
  useMissingCharges();
  const { area, areaRows } = labelsOf(useRole());

  return (
    <SheetScreen header={<TitleLine title={area && `My Assigned ${area}`} />}>
      <Initials letters={initialsOfOfficer(officer)} />
      <CustomText style={styles.name}>{shortName(officer?.name)}</CustomText>
      {areaRows > 0 && (
        <Card>
          {ROWS.slice(0, areaRows).map(({ field, label, icon }, index) => {
            const value = String(charge?.[field] ?? '');
            return (
              <Fragment key={field}>
                {index > 0 && <View style={styles.underline} />}
                <Line>
                  <Icon name={icon} color={ORANGE} />
                  <Grow>
                    <VeloraText style={TYPE.note}>{label}</VeloraText>
                    <CustomText style={TYPE.label}>{field === 'sector_name' ? t(value) : value}</CustomText>
                  </Grow>
                </Line>
              </Fragment>
            );
          })}
        </Card>
      )}
    </SheetScreen>
  );
}

const styles = StyleSheet.create({
  name: { ...TYPE.title, fontSize: FONT_SIZE.f18, textAlign: 'center' },
  underline: { width: 120, height: 1, marginStart: 36, backgroundColor: '#FFDFC7' },
});
