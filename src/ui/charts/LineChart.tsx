/*
 * Draws series of points as lines and areas in SVG, and lets a finger zoom, move and tap them. The
 * frame, the part of both axes in view, is what everything hangs on: xOf and yOf turn values into
 * places by it, and ticks, lines and marker all use these two. A touch runs through begin, move
 * and end, which share the touch ref; move may change the frame, and end marks the point nearest
 * to a tap.
 */
import { useId, useRef, useState } from 'react';
import { Platform, StyleSheet, View, type GestureResponderEvent, type ViewStyle } from 'react-native';
import Svg, { Circle, ClipPath, Defs, G, Line, Path, Rect, Text } from 'react-native-svg';
import { useI18n } from '../../core/i18n';
import { IconButton } from '../buttons';
import { LeftToRight } from '../direction';
import { LOOK } from '../look';
import { CustomText } from '../text';
import { COLOR, FONT_FAMILY } from '../tokens';
import { distance, frameAfter, isInside, ticksOf, type Frame, type Grip, type Point, type Range } from './plane';

export interface Series {
  /**
   * Joined in the order given; the area is closed straight down from the last point and back to
   * beneath the first.
   */
  points: Point[];
  color: string;
  lineWidth: number;
  circles?: { color: string; holeColor: string; radius: number };
  /** Of the area under the line. */
  fill?: { color: string; opacity: number };
}

interface Axis {
  range: Range;
  /** About so many, at round values. */
  labels?: number;
  /** Labels are at least this far apart. */
  leastStep?: number;
}

export interface LineChartProps {
  /** What a screen reader calls it. */
  label: string;
  /** Painted in their order, all areas beneath all lines. */
  series: Series[];
  xAxis: Axis;
  yAxis: Axis;
  /**
   * Without it a touch can still mark a point, but never changes the frame.
   */
  zooms?: boolean;
  /** Which points show their values when tapped: all, unless told. */
  marks?: (point: Point) => boolean;
  height?: number;
}

/**
 * Room around the plot for the labels: those of the y axis stand at the left, those of the x axis
 * at the bottom.
 */
const MARGIN = { left: 32, right: 12, top: 10, bottom: 22 };
/**
 * How far from a point a tap may land and still mark it.
 */
const FINGER = 24;
const LABEL = { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: 10, fill: COLOR.STEEL_GREY };
const MARKER_WIDTH = 96;

/** An axis without length could place nothing. */
const withLength = ([from, to]: Range): Range => [from, to > from ? to : from + 1];

/** Lines over two axes. It runs from left to right in every language. */
export function LineChart({ label, series, xAxis, yAxis, zooms = false, marks = () => true, height = 280 }: LineChartProps) {
  const { t } = useI18n();
  // The id is used inside url(#...), so the punctuation that useId may bring is taken out. It
  // differs from chart to chart, so that none is clipped by another's plot.
  const clip = `plot${useId().replace(/\W/g, '')}`;
  // Zero until the layout is measured. The plot's width is then -44, and nothing is drawn.
  const [width, setWidth] = useState(0);
  // Undefined while the whole chart is in view, so that new ranges from the caller show at once.
  const [zoomed, setZoomed] = useState<Frame>();
  const [marked, setMarked] = useState<Point>();
  // A ref, since following a finger needs no drawing of its own.
  const touch = useRef<{ corner: Point; start: Point; isTap: boolean; grip?: Grip; fingers?: number }>(undefined);

  // A range such as 5 to 5 becomes 5 to 6, so the divisions in xOf and yOf never meet a zero
  // length.
  const whole: Frame = { x: withLength(xAxis.range), y: withLength(yAxis.range) };
  const frame = zoomed ?? whole;
  const plot = { x: MARGIN.left, y: MARGIN.top, width: width - MARGIN.left - MARGIN.right, height: height - MARGIN.top - MARGIN.bottom };
  const foot = plot.y + plot.height;
  // With a width of 344 the plot is 300 wide, so 5 on an axis from 0 to 10 lies at 32 + 150 = 182.
  const xOf = (x: number) => plot.x + ((x - frame.x[0]) / (frame.x[1] - frame.x[0])) * plot.width;
  // Counted upwards from the foot, as SVG's y grows downwards. At a height of 280 the foot is 258
  // and the plot 248 high, so 25 of 100 lies at 258 - 62 = 196.
  const yOf = (y: number) => foot - ((y - frame.y[0]) / (frame.y[1] - frame.y[0])) * plot.height;
  const lineOf = (points: Point[]) => `M${points.map(({ x, y }) => `${xOf(x)} ${yOf(y)}`).join('L')}`;
  // A series without points would give a path of a bare M and has no first point to close an area
  // at.
  const drawn = series.filter(({ points }) => points.length > 0);

  // Keeps the surface's corner on the page, because the touches in move are placed by page
  // coordinates.
  const begin = ({ nativeEvent: { pageX, pageY, locationX, locationY } }: GestureResponderEvent) => {
    touch.current = { corner: { x: pageX - locationX, y: pageY - locationY }, start: { x: locationX, y: locationY }, isTap: true };
    // True keeps the page from scrolling: a zoomed chart is moved instead.
    return zoomed !== undefined;
  };

  const move = ({ nativeEvent: { touches } }: GestureResponderEvent) => {
    if (!touch.current || touches.length === 0) return;
    const { corner, start, isTap, grip: before, fingers } = touch.current;
    // A single finger counts as both, which makes the middle its own place and the spread 0.
    const [one, other = one] = touches.map(({ pageX, pageY }) => ({ x: pageX - corner.x, y: pageY - corner.y }));
    // The middle is told as shares of the plot, from 0 at the left and the foot to 1 at the right
    // and the top.
    const grip = {
      x: ((one.x + other.x) / 2 - plot.x) / plot.width,
      y: (foot - (one.y + other.y) / 2) / plot.height,
      spread: distance(one, other),
    };
    // A second finger or a way of 8 or more ends the tap for good, even if the finger comes back.
    touch.current = { corner, start, grip, fingers: touches.length, isTap: isTap && touches.length === 1 && distance(one, start) < 8 };
    // When a finger is added or lifted the middle jumps, so that move only stores a new grip to go
    // on from.
    if (!zooms || !before || fingers !== touches.length) return;
    // Starts from the latest frame held, as several moves can come before the next drawing.
    setZoomed(held => {
      const next = frameAfter(held ?? whole, whole, before, grip);
      // Compared by identity: getting back the very x range of the whole means zoomed out, which
      // also removes the zoom button.
      return next.x === whole.x ? undefined : next;
    });
  };

  const end = () => {
    if (!touch.current?.isTap) return;
    const { start } = touch.current;
    const away = ({ x, y }: Point) => distance({ x: xOf(x), y: yOf(y) }, start);
    // Points outside the frame are left out, though their places may be within reach of a tap near
    // the edge.
    const near = series.flatMap(({ points }) => points).filter(point => away(point) <= FINGER && isInside(point, frame) && marks(point));
    // With nothing near, this is undefined, so a tap on an empty spot removes the marker.
    setMarked(near.sort((one, other) => away(one) - away(other))[0]);
  };

  return (
    <LeftToRight style={{ height }} onLayout={event => setWidth(event.nativeEvent.layout.width)}>
      <View
        role="img"
        aria-label={t(label)}
        onStartShouldSetResponder={() => true}
        onResponderGrant={begin}
        onResponderMove={move}
        onResponderRelease={end}
        style={[styles.surface, zooms && leftToBrowser(zoomed ? 'none' : 'pan-y')]}
      >
        {plot.width > 0 && (
          <Svg width={width} height={height}>
            <Defs>
              <ClipPath id={clip}>
                <Rect {...plot} />
              </ClipPath>
            </Defs>
            <G clipPath={`url(#${clip})`}>
              {drawn.map(
                ({ points, fill }, place) =>
                  fill && (
                    <Path key={place} d={`${lineOf(points)}V${foot}H${xOf(points[0].x)}Z`} fill={fill.color} fillOpacity={fill.opacity} />
                  ),
              )}
            </G>
            {ticksOf(frame.x, xAxis.labels ?? 6, xAxis.leastStep).map(x => (
              <G key={x}>
                <Line x1={xOf(x)} x2={xOf(x)} y1={plot.y} y2={foot} {...GRID} />
                <Text x={xOf(x)} y={foot + 15} textAnchor="middle" {...LABEL}>{`${x}`}</Text>
              </G>
            ))}
            {ticksOf(frame.y, yAxis.labels ?? 6, yAxis.leastStep).map(y => (
              <G key={y}>
                <Line x1={plot.x} x2={plot.x + plot.width} y1={yOf(y)} y2={yOf(y)} {...GRID} />
                <Text x={plot.x - 5} y={yOf(y) + 3.5} textAnchor="end" {...LABEL}>{`${y}`}</Text>
              </G>
            ))}
            <Path d={`M${plot.x} ${plot.y}V${foot}h${plot.width}`} stroke={COLOR.REGENT_GRAY} fill="none" />
            <G clipPath={`url(#${clip})`}>
              {drawn.map(({ points, color, lineWidth, circles }, place) => (
                <G key={place}>
                  <Path d={lineOf(points)} stroke={color} strokeWidth={lineWidth} strokeLinejoin="round" fill="none" />
                  {circles &&
                    points.map(({ x, y }, index) => (
                      <Circle
                        key={index}
                        cx={xOf(x)}
                        cy={yOf(y)}
                        r={circles.radius}
                        stroke={circles.color}
                        strokeWidth={2}
                        fill={circles.holeColor}
                      />
                    ))}
                </G>
              ))}
              {marked && <Circle cx={xOf(marked.x)} cy={yOf(marked.y)} r={4} fill={COLOR.CLOUD_BURST} />}
            </G>
          </Svg>
        )}
      </View>
      {marked && isInside(marked, frame) && (
        <View
          style={[
            styles.markerPlace,
            { start: Math.min(width - MARKER_WIDTH, xOf(marked.x) - MARKER_WIDTH / 2), top: Math.max(0, yOf(marked.y) - 32) },
          ]}
        >
          <CustomText role="status" style={styles.marker}>
            {`${Number(marked.x.toFixed(1))}, ${Number(marked.y.toFixed(2))}`}
          </CustomText>
        </View>
      )}
      {zoomed && <IconButton icon="magnify-minus-outline" label="Zoom out" onPress={() => setZoomed(undefined)} style={styles.zoomOut} />}
    </LeftToRight>
  );
}

const GRID = { stroke: COLOR.CLOUD_BURST, strokeOpacity: 0.14, strokeWidth: 0.75 };

/** Else a browser would take a pinch for itself. */
const leftToBrowser = (touchAction: 'none' | 'pan-y') => Platform.OS === 'web' && ({ touchAction } as ViewStyle);

/**
 * The marker lets touches through, so a point beneath it can still be tapped.
 */
const styles = StyleSheet.create({
  // A touch's place is told from the corner of the view that was hit, so that must always be this one.
  surface: { flex: 1, pointerEvents: 'box-only' },
  markerPlace: { position: 'absolute', width: MARKER_WIDTH, alignItems: 'center', pointerEvents: 'none' },
  marker: {
    ...LOOK.note,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 5,
    color: COLOR.WHITE,
    backgroundColor: COLOR.CLOUD_BURST,
  },
  zoomOut: { position: 'absolute', top: MARGIN.top + 4, end: MARGIN.right + 4, backgroundColor: COLOR.WHITE },
});
