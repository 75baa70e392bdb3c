/** Answers true when it took care of the press. */
export type BackHandler = () => boolean;

/** Who is asked about a press, in this order; within one layer, the last one registered comes first. */
const LAYERS = ['modal', 'screen', 'navigator'] as const;
export type BackLayer = (typeof LAYERS)[number];

const handlers: Record<BackLayer, BackHandler[]> = { modal: [], screen: [], navigator: [] };

export const askHandlers: BackHandler = () => LAYERS.some(layer => [...handlers[layer]].reverse().some(handler => handler()));

export function addHandler(handler: BackHandler, layer: BackLayer = 'screen'): () => void {
  handlers[layer].push(handler);
  return () => {
    const place = handlers[layer].lastIndexOf(handler);
    if (place >= 0) handlers[layer].splice(place, 1);
  };
}
