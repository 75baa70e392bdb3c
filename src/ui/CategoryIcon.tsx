import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Ellipse, Path } from 'react-native-svg';
import { LOOK } from './look';
import { COLOR } from './tokens';

/** Faces and folds are drawn in the ground's colour. */
type Draw = (color: string, ground: string) => ReactNode;

/** A second, paler tone of the same colour. */
const pale = 0.4;

const pregnantWoman: Draw = (color, ground) => (
  <>
    <Circle cx={16} cy={8} r={3.2} fill={color} />
    <Circle cx={22} cy={10} r={6} fill={color} />
    <Path
      d="M18 18 C13 23 14 33 12 45 H31 C30 40 30 37 31 34 C38 31 37 21 29 21 C28 19 26 17.5 23 17.5 C21 17.5 19 17.5 18 18 Z"
      fill={color}
    />
    <Path d="M20 23 C20 28 23 31 29 31" stroke={ground} strokeWidth={2} strokeLinecap="round" fill="none" />
  </>
);

const lactatingMother: Draw = (color, ground) => (
  <>
    <Circle cx={24} cy={4.5} r={3} fill={color} />
    <Circle cx={24} cy={12} r={7} fill={color} />
    <Path d="M7 45 C7 29 13 21.5 24 21.5 S41 29 41 45 Z" fill={color} />
    <Path d="M15 35 C17 27 32 26 36 33 C38 39 33 42 26 42 C19 42 14 41 15 35 Z" fill={ground} />
    <Circle cx={19} cy={34} r={5} fill={color} stroke={ground} strokeWidth={1.6} />
  </>
);

const infant: Draw = (color, ground) => (
  <>
    <Circle cx={24} cy={14} r={10} fill={color} />
    <Path d="M24 4 q4 -3.5 6 0" stroke={color} strokeWidth={2.4} strokeLinecap="round" fill="none" />
    <Path
      d="M20 14 q1.5 1.5 3 0 M26 14 q1.5 1.5 3 0 M22 18.5 q2.5 2 5 0"
      stroke={ground}
      strokeWidth={1.6}
      strokeLinecap="round"
      fill="none"
    />
    <Path d="M11 27 C17 24 31 24 37 27 C40 38 33 46 24 46 S8 38 11 27 Z" fill={color} opacity={pale} />
    <Path d="M11 27 C20 29 31 35 33 43 C27 48 18 46 14 41 C10 37 10 31 11 27 Z" fill={color} />
  </>
);

const toddler: Draw = (color, ground) => (
  <>
    <Circle cx={35} cy={15} r={9} fill={color} />
    <Path d="M34 14 h.1 M40 14 h.1 M34.5 18.5 q2.5 2 5 0" stroke={ground} strokeWidth={2} strokeLinecap="round" fill="none" />
    <Path d="M6 29 C7 20 17 19 27 23 C33 25 34 31 30 34 C24 36 14 38 9 36 C6 35 5.5 32 6 29 Z" fill={color} />
    <Path d="M28 31 L33 42 M14 34 L22 42 H13" stroke={color} strokeWidth={5.5} strokeLinecap="round" strokeLinejoin="round" fill="none" />
  </>
);

const boy: Draw = (color, ground) => (
  <>
    <Circle cx={24} cy={12} r={9} fill={color} />
    <Path d="M20.5 12 h.1 M27.5 12 h.1 M21.5 16 q2.5 2 5 0" stroke={ground} strokeWidth={2} strokeLinecap="round" fill="none" />
    <Path d="M15 34 V27 C15 24 18 23 24 23 S33 24 33 27 V34 Z" fill={color} />
    <Path d="M14 27 L9 33 M34 27 L39 33 M20 34 V44 M28 34 V44" stroke={color} strokeWidth={5} strokeLinecap="round" fill="none" />
  </>
);

const girl: Draw = (color, ground) => (
  <>
    <Circle cx={24} cy={12} r={9} fill={color} />
    <Circle cx={12.5} cy={10} r={3.6} fill={color} />
    <Circle cx={35.5} cy={10} r={3.6} fill={color} />
    <Path d="M20.5 12 h.1 M27.5 12 h.1 M21.5 16 q2.5 2 5 0" stroke={ground} strokeWidth={2} strokeLinecap="round" fill="none" />
    <Path d="M19 23 H29 L36 38 H12 Z" fill={color} />
    <Path d="M17 26 L9 32 M31 26 L39 32 M20 38 V44 M28 38 V44" stroke={color} strokeWidth={4.6} strokeLinecap="round" fill="none" />
  </>
);

const adolescentGirl: Draw = (color, ground) => (
  <>
    <Path d="M12 20 C9 2 39 2 36 20 C37 27 40 31 37 36 H11 C8 31 11 27 12 20 Z" fill={color} opacity={pale} />
    <Circle cx={24} cy={17} r={9.5} fill={color} />
    <Path d="M20.5 17 h.1 M27.5 17 h.1 M21.5 21 q2.5 2 5 0" stroke={ground} strokeWidth={2} strokeLinecap="round" fill="none" />
    <Path d="M8 46 C8 34 14 29.5 24 29.5 S40 34 40 46 Z" fill={color} />
    <Path d="M19 30 L24 36 L29 30" stroke={ground} strokeWidth={2} strokeLinejoin="round" fill="none" />
  </>
);

const orphan: Draw = color => (
  <>
    <Circle cx={24} cy={13} r={7.5} fill={color} />
    <Path d="M14 34 C14 26 18 22.5 24 22.5 S34 26 34 34 Z" fill={color} />
    <Path d="M5 27 C5 40 13 45 24 45 S43 40 43 27" stroke={color} strokeWidth={4.6} strokeLinecap="round" fill="none" />
    <Ellipse cx={24} cy={38} rx={9} ry={2.5} fill={color} opacity={pale} />
  </>
);

const childBeside: Draw = color => (
  <>
    <Circle cx={37} cy={24} r={5.5} fill={color} opacity={pale} />
    <Path d="M29 45 C29 35 32 31.5 37 31.5 S45 35 45 45 Z" fill={color} opacity={pale} />
  </>
);

const motherOfChild: Draw = (color, ground) => (
  <>
    <Circle cx={10} cy={7} r={3.2} fill={color} />
    <Circle cx={17} cy={10} r={6.5} fill={color} />
    <Path d="M4 45 C7 27 10 19 17 19 S26 27 28 45 Z" fill={color} />
    {childBeside(color, ground)}
  </>
);

const guardianOfChild: Draw = (color, ground) => (
  <>
    <Circle cx={16} cy={10} r={6.5} fill={color} />
    <Path d="M6 35 V26 C6 21 10 19 16 19 S26 21 26 26 V35 Z" fill={color} />
    <Path d="M11.5 34 V43 M20.5 34 V43" stroke={color} strokeWidth={5.5} strokeLinecap="round" fill="none" />
    {childBeside(color, ground)}
  </>
);

const DRAWINGS: Record<string, Draw> = {
  pregnant_woman: pregnantWoman,
  PregnantWomen: pregnantWoman,
  lactating_mother: lactatingMother,
  LactatingWoman: lactatingMother,
  children_0m_6m: infant,
  Children_0m_6m: infant,
  children_6m_3y: toddler,
  Childrend_6m_3y: toddler,
  children_3y_6y: boy,
  Childrend_3y_6y: boy,
  adolescent_girl: adolescentGirl,
  Adolescent_girl: adolescentGirl,
  orphan,
  Orphan: orphan,
  mothers_of_children: motherOfChild,
  guardian_of_children: guardianOfChild,
};

interface Props {
  /** A beneficiary type ("children_3y_6y") or its screen's name ("Childrend_3y_6y"). */
  type: string;
  /** "F" gives the girl of the children from 3 to 6. */
  gender?: string | null;
  size?: number;
  color?: string;
}

/** The drawing of a beneficiary category; nothing for any other type. */
export function CategoryIcon({ type, gender, size = 28, color = COLOR.ROMAN_APPROX }: Props) {
  const draw = DRAWINGS[type] === boy && gender === 'F' ? girl : DRAWINGS[type];
  const ground = color.toUpperCase() === COLOR.WHITE ? COLOR.ROMAN_APPROX : COLOR.WHITE;
  return draw ? (
    <Svg width={size} height={size} viewBox="0 0 48 48" aria-hidden>
      {draw(color, ground)}
    </Svg>
  ) : null;
}

/** The drawing on its pale disc, as it begins a row. `ring` is the colour of a signal around it. */
export const CategoryDisc = ({ type = '', gender, ring }: Partial<Pick<Props, 'type' | 'gender'>> & { ring?: string }) => (
  <View style={[styles.disc, type in DRAWINGS && styles.pale, !!ring && [styles.ringed, { borderColor: ring }]]}>
    <CategoryIcon type={type} gender={gender} size={30} />
  </View>
);

const styles = StyleSheet.create({ disc: LOOK.disc(46), pale: { backgroundColor: COLOR.VERYLIGHTPINK }, ringed: { borderWidth: 2 } });
