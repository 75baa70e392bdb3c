/** A phone sends five requests to one host at a time; more would wait there unseen while their own time ran out. */
const PLACES = 5;
/** So a save, and whatever else the worker waits for, always finds room. */
const FOR_BACKGROUND = 4;

/** Whether nobody waits for it. It may be asked anew at each turn, as somebody can begin to wait meanwhile. */
export type InBackground = boolean | (() => boolean);

interface Turn {
  inBackground: () => boolean;
  begin: () => void;
}

interface Line {
  running: Turn[];
  waiting: Turn[];
}

const lines = new Map<string, Line>();

const hostOf = (url: string) => /^\w+:\/\/[^/]+/.exec(url)?.[0] ?? '';

function lineTo(url: string): Line {
  const host = hostOf(url);
  const line = lines.get(host) ?? { running: [], waiting: [] };
  lines.set(host, line);
  return line;
}

const withoutTurn = (turns: Turn[], turn: Turn) => turns.filter(other => other !== turn);

/** The next in line: what is waited for goes before what runs in the background. */
function nextOf({ running, waiting }: Line): Turn | undefined {
  if (running.length >= PLACES) return undefined;
  const hasRoom = running.filter(({ inBackground }) => inBackground()).length < FOR_BACKGROUND;
  return waiting.find(({ inBackground }) => !inBackground()) ?? (hasRoom ? waiting[0] : undefined);
}

function admit(line: Line): void {
  for (let next = nextOf(line); next; next = nextOf(line)) {
    line.waiting = withoutTurn(line.waiting, next);
    line.running.push(next);
    next.begin();
  }
}

/** For whoever begins to wait for what was asked in the background: it needn't wait for the next answer. */
export const hurry = (): void => lines.forEach(admit);

/** Runs `send` as soon as its host has room for it. Rejects when the signal calls it off before that. */
export async function inLine<Reply>(
  { url, inBackground = false, signal }: { url: string; inBackground?: InBackground; signal?: AbortSignal },
  send: () => Promise<Reply>,
): Promise<Reply> {
  const line = lineTo(url);
  const turn: Turn = { inBackground: typeof inBackground === 'function' ? inBackground : () => inBackground, begin: () => undefined };
  const leave = () => {
    line.running = withoutTurn(line.running, turn);
    line.waiting = withoutTurn(line.waiting, turn);
    admit(line);
  };
  try {
    await new Promise<void>((begin, callOff) => {
      turn.begin = begin;
      signal?.addEventListener('abort', () => callOff(new Error('Called off')));
      line.waiting.push(turn);
      admit(line);
    });
    return await send();
  } finally {
    leave();
  }
}
