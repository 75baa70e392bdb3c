import { useRef, useState, type ReactNode } from 'react';
import { Dimensions, Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { Direction, LeftToRight } from '../direction';
import { CustomModal } from '../frames';
import { Icon } from '../Icon';
import { VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';
import { placeNote, type Box } from './notePlace';
import { PressToClose } from './Overlay';

interface Look {
  width: number;
  /** The note is at least this high and grows with its text. */
  height: number;
  iconSize: number;
  background: string;
  border: string;
  radius: number;
  padding: number;
  hasPointer: boolean;
}

/** An info icon. A press on it opens a note beside it, a press anywhere closes the note. */
export function NoteIcon({ look, children }: { look: Look; children: ReactNode }) {
  const { t } = useI18n();
  const icon = useRef<View>(null);
  const [iconBox, setIconBox] = useState<Box | null>(null);

  const open = () => icon.current?.measureInWindow((x, y, width, height) => setIconBox({ x, y, width, height }));
  const close = () => setIconBox(null);
  const inset = (TOUCH_SIZE - look.iconSize) / 2;

  return (
    <>
      <Pressable
        role="button"
        accessibilityLabel={t('Information')}
        onPress={open}
        // The target is larger than the icon without taking room on the line.
        style={({ pressed }) => ({ padding: inset, margin: -inset, opacity: pressed ? 0.7 : 1 })}
      >
        <View ref={icon} collapsable={false}>
          <Icon name="information-outline" size={look.iconSize} color={COLOR.LIGHT_BLUE} />
        </View>
      </Pressable>
      {iconBox && (
        <CustomModal transparent animationType="fade" onRequestClose={close}>
          <PressToClose onClose={close} />
          <PlacedNote look={look} iconBox={iconBox}>
            {children}
          </PlacedNote>
        </CustomModal>
      )}
    </>
  );
}

function PlacedNote({ look, iconBox, children }: { look: Look; iconBox: Box; children: ReactNode }) {
  const place = placeNote(iconBox, look, Dimensions.get('window'));
  const { width, height: minHeight, background: backgroundColor, border: borderColor, radius: borderRadius, padding } = look;

  return (
    // Places on the screen are counted from its left edge in every language.
    <LeftToRight style={styles.layer}>
      <View style={[styles.note, { width, minHeight, backgroundColor, borderColor, borderRadius, padding }, place]}>
        {look.hasPointer && (
          <View
            style={[
              styles.pointer,
              { backgroundColor, borderColor, left: iconBox.x + iconBox.width / 2 - place.left - POINTER / 2 },
              'top' in place ? styles.pointsUp : styles.pointsDown,
            ]}
          />
        )}
        <Direction>{children}</Direction>
      </View>
    </LeftToRight>
  );
}

interface FieldNoteProps {
  width: number;
  height: number;
  title?: string;
  lines: string[];
  fontSize?: number;
}

/** The note that explains a form's field. Its lines are translated one by one. */
export function FieldNote({ width, height, title, lines, fontSize = FONT_SIZE.f12 }: FieldNoteProps) {
  return (
    <NoteIcon look={{ ...FIELD_LOOK, width, height }}>
      {!!title && <VeloraText style={[styles.line, styles.title, { fontSize }]}>{title}</VeloraText>}
      {lines.map(line => (
        <VeloraText key={line} style={[styles.line, { fontSize }]}>
          {line}
        </VeloraText>
      ))}
    </NoteIcon>
  );
}

const FIELD_LOOK = { iconSize: 16, background: '#E6EFF9', border: '#ABBDF5', radius: 6, padding: 10, hasPointer: true };
const POINTER = 12;

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  note: { position: 'absolute', borderWidth: 1 },
  pointer: { position: 'absolute', width: POINTER, height: POINTER, transform: [{ rotate: '45deg' }] },
  pointsUp: { top: -POINTER / 2 - 1, borderTopWidth: 1, borderLeftWidth: 1 },
  pointsDown: { bottom: -POINTER / 2 - 1, borderBottomWidth: 1, borderRightWidth: 1 },
  line: { fontFamily: FONT_FAMILY.POPPINSREGULAR, color: COLOR.BLACK2, marginBottom: 6 },
  title: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD },
});
