import { useEffect, useRef, type ReactNode } from 'react';
import { StyleSheet, type ScrollView } from 'react-native';
import type { FormField } from '../core/forms/definition';
import { VeloraAccordion } from '../ui/containers';
import { FormScroll } from '../ui/forms';
import { Icon, type IconName } from '../ui/Icon';
import { COLOR } from '../ui/tokens';

export const NONE_OPEN = -1;

interface Props {
  sections: FormField[];
  /** By a section's label. */
  icons: Partial<Record<string, IconName>>;
  /** The open panel's place, counted from 0. */
  open: number;
  onOpen: (place: number) => void;
  /** The panels after this one are locked. */
  unlocked?: number;
  /** The open panel's content. It is drawn anew each time a panel opens. */
  children: ReactNode;
}

/** A long form of which one section is open at a time. */
export function Panels({ sections, icons, open, onOpen, unlocked = Infinity, children }: Props) {
  const page = useRef<ScrollView>(null);
  useEffect(() => {
    page.current?.scrollTo({ y: 0, animated: true });
  }, [open]);

  const toggle = (place: number) => {
    if (place <= unlocked) onOpen(place === open ? NONE_OPEN : place);
  };

  return (
    <FormScroll ref={page} contentContainerStyle={styles.page}>
      {sections.map(({ name, label }, place) => {
        const icon = icons[label ?? ''];
        return (
          <VeloraAccordion
            key={name}
            d={{
              label: label ?? '',
              icon: isOpen => icon && <Icon name={icon} color={isOpen ? COLOR.ROMAN_APPROX : COLOR.REGENT_GRAY} />,
            }}
            tab={place}
            activeStep={open}
            toggleExpand={toggle}
            isLocked={place > unlocked}
          >
            {children}
          </VeloraAccordion>
        );
      })}
    </FormScroll>
  );
}

const styles = StyleSheet.create({ page: { paddingTop: 10, paddingBottom: 30 } });
