import { Easing } from 'react-native';
import { Circle, Path, Rect } from 'react-native-svg';
import { COLOR } from '../tokens';
import { Cross, Disc, Drawing, Star, Tick } from './shapes';
import { Actor, AnimationStage, type Stretch } from './stage';

interface Props {
  size?: number;
}

const pop = Easing.out(Easing.back(1.7));

/** Something was saved or sent. Plays once, or over and over with `loop`. */
export const SuccessAnimation = ({ size = 150, loop }: Props & { loop?: boolean }) => (
  <AnimationStage size={size} frames={loop ? 150 : 70} loop={loop}>
    <Actor at={[250, 250]} radius={225} grows={[0, 26]}>
      <Disc color={COLOR.PALE_GREEN} />
    </Actor>
    <Actor at={[250, 250]} radius={165} grows={[6, 34]} easing={pop}>
      <Disc color="#42b280" />
    </Actor>
    <Actor at={[250, 250]} radius={105} grows={[22, 48]} easing={pop}>
      <Tick color={COLOR.WHITE} />
    </Actor>
    {SPARKS.map(([x, y, color], i) => (
      <Actor key={i} at={[x, y]} radius={13} grows={[30 + 3 * i, 52 + 3 * i]} easing={pop}>
        <Disc color={color} />
      </Actor>
    ))}
  </AnimationStage>
);

const SPARKS: [x: number, y: number, color: string][] = [
  [62, 118, COLOR.SUNGLOW],
  [440, 108, COLOR.ROMAN_APPROX],
  [470, 320, COLOR.SUNGLOW],
  [36, 330, COLOR.ROMAN_APPROX],
  [250, 24, COLOR.CLOUD_BURST],
];

/** Something was turned down. Plays once. */
export const RejectedAnimation = ({ size = 150 }: Props) => (
  <AnimationStage size={size} frames={50}>
    <Actor at={[250, 250]} radius={225} grows={[0, 26]}>
      <Disc color={COLOR.VERYLIGHTPINK} />
    </Actor>
    <Actor at={[250, 250]} radius={165} grows={[6, 34]} easing={pop}>
      <Disc color={COLOR.ALERT_RED} />
    </Actor>
    <Actor at={[250, 250]} radius={105} grows={[22, 48]} easing={pop}>
      <Cross color={COLOR.WHITE} />
    </Actor>
  </AnimationStage>
);

/** Nothing is left to do: a rosette. Plays once, or over and over with `loop`. */
export const WellDoneAnimation = ({ size = 150, loop }: Props & { loop?: boolean }) => (
  <AnimationStage size={size} frames={120} loop={loop}>
    <Actor at={[250, 250]} radius={225} grows={[0, 24]}>
      <Disc color={COLOR.VERYLIGHTPINK} />
    </Actor>
    <Actor at={[250, 345]} radius={105} grows={[10, 36]} easing={pop}>
      <Drawing>
        <Path d="M28 0 L4 92 L27 82 L42 100 L58 12 Z" fill={COLOR.ROMAN_APPROX} />
        <Path d="M72 0 L96 92 L73 82 L58 100 L42 12 Z" fill="#B8463F" />
      </Drawing>
    </Actor>
    <Actor at={[250, 205]} radius={130} grows={[14, 42]} easing={pop}>
      <Disc color={COLOR.SUNGLOW} />
    </Actor>
    <Actor at={[250, 205]} radius={102} grows={[18, 44]} easing={pop}>
      <Disc color="#FFF4DB" />
    </Actor>
    <Actor at={[250, 202]} radius={78} grows={[30, 58]} pulses={[66, 96]} easing={pop}>
      <Star color={COLOR.ROMAN_APPROX} />
    </Actor>
    {SPARKS.map(([x, y, color], i) => (
      <Actor key={i} at={[x, y]} radius={15} grows={[40 + 4 * i, 64 + 4 * i]} easing={pop}>
        <Star color={color} />
      </Actor>
    ))}
  </AnimationStage>
);

/** Something takes a while. Plays until it is taken away. */
export const WaitingAnimation = ({ size = 150 }: Props) => (
  <AnimationStage size={size} frames={90} loop>
    <Actor at={[250, 250]} radius={215} turns={[0, 90]}>
      <Drawing>
        <Circle cx={50} cy={50} r={45} stroke={COLOR.VERYLIGHTPINK} strokeWidth={9} fill="none" />
        <Path d="M50 5 A45 45 0 0 1 95 50" stroke={COLOR.ROMAN_APPROX} strokeWidth={9} strokeLinecap="round" fill="none" />
      </Drawing>
    </Actor>
    {[0, 1, 2].map(i => (
      <Actor key={i} at={[165 + 85 * i, 250]} radius={25} pulses={[15 * i, 15 * i + 45]}>
        <Disc color={[COLOR.ROMAN_APPROX, COLOR.SUNGLOW, COLOR.CLOUD_BURST][i]} />
      </Actor>
    ))}
  </AnimationStage>
);

/** A photo is being fetched or checked. Plays until it is taken away. */
export const PhotoLoadingAnimation = ({ size = 150 }: Props) => (
  <AnimationStage size={size} frames={90} loop>
    <Actor at={[250, 250]} radius={215}>
      <Drawing>
        <Rect x={4} y={22} width={92} height={64} rx={12} fill={COLOR.CLOUD_BURST} />
        <Path d="M32 24 L38 12 H62 L68 24 Z" fill={COLOR.CLOUD_BURST} />
        <Circle cx={82} cy={34} r={4} fill={COLOR.SUNGLOW} />
        <Circle cx={50} cy={54} r={26} fill={COLOR.WHITE} />
      </Drawing>
    </Actor>
    <Actor at={[250, 267]} radius={90} turns={[0, 90]}>
      <Drawing>
        <Circle cx={50} cy={50} r={42} stroke={COLOR.VERYLIGHTPINK} strokeWidth={14} fill="none" />
        <Path d="M50 8 A42 42 0 0 1 92 50" stroke={COLOR.ROMAN_APPROX} strokeWidth={14} strokeLinecap="round" fill="none" />
      </Drawing>
    </Actor>
    <Actor at={[250, 267]} radius={32} pulses={[0, 60]}>
      <Disc color={COLOR.ROMAN_APPROX} />
    </Actor>
  </AnimationStage>
);

const OVER_THE_PAPER: Stretch[] = [
  {
    frames: [0, 67],
    via: [
      [336, 234],
      [247, 208],
    ],
    to: [225, 234],
  },
  {
    frames: [67, 144],
    via: [
      [203, 260],
      [203, 388],
    ],
    to: [225, 388],
  },
  {
    frames: [144, 228],
    via: [
      [247, 388],
      [336, 260],
    ],
    to: [358, 234],
  },
];

/** Records are being searched: a magnifying glass over a paper. Plays until it is taken away. */
export const SearchingKycAnimation = ({ size = 150 }: Props) => (
  <AnimationStage size={size} frames={238} loop>
    <Actor at={[250, 250]} radius={247}>
      <Disc color={COLOR.ICE_BLUE} />
    </Actor>
    <Actor at={[256, 254]} radius={185}>
      <Drawing>
        <Rect x={15} y={1} width={70} height={98} rx={7} fill={COLOR.WHITE} stroke={COLOR.CLOUD_BURST} strokeWidth={2} />
        <Circle cx={34} cy={20} r={6} fill={COLOR.SUNGLOW} />
        <Path d="M24 38 C24 26 44 26 44 38 Z" fill={COLOR.ROMAN_APPROX} />
        <Path
          d="M53 20 H75 M53 32 H68 M25 52 H75 M25 66 H75 M25 80 H58"
          stroke={COLOR.SILVER_APPROX}
          strokeWidth={4}
          strokeLinecap="round"
        />
      </Drawing>
    </Actor>
    <Actor at={[358, 234]} radius={100} travels={OVER_THE_PAPER} easing={Easing.bezier(0.333, 0, 0.667, 1)}>
      <Drawing>
        <Path d="M62 62 L90 90" stroke={COLOR.CLOUD_BURST} strokeWidth={13} strokeLinecap="round" />
        <Circle cx={39} cy={39} r={31} fill={COLOR.WHITE} fillOpacity={0.6} stroke={COLOR.ROMAN_APPROX} strokeWidth={10} />
      </Drawing>
    </Actor>
  </AnimationStage>
);

/** An empty list, waiting for its first entries. Plays once. */
export const EmptyListAnimation = ({ size = 150 }: Props) => (
  <AnimationStage size={size} frames={120}>
    <Actor at={[250, 250]} radius={129.547} grows={[0, 33.6]}>
      <Disc color="#FFE248" />
    </Actor>
    <Actor at={[360, 222]} radius={64.181} grows={[26.4, 60]}>
      <Star color="#B548FF" />
    </Actor>
    <Actor at={[133, 311]} radius={69.037} grows={[21.6, 45.6]}>
      <Star color="#EE0B66" turned={126.825} />
    </Actor>
    <Actor at={[146, 179]} radius={26.154} grows={[14.4, 38.4]}>
      <Star color="#EB2F59" />
    </Actor>
    <Actor at={[246, 313]} radius={27.18} grows={[9.6, 40.8]}>
      <Star color="#BF1EF8" />
    </Actor>
  </AnimationStage>
);
