import { registerRootComponent } from 'expo';
import { createElement, useEffect, useState, type ComponentType, type ReactNode } from 'react';

import { Render } from '@/components/atoms/Render';
import { modifyControl } from '@/functions/interface/modifyControl';
import { callableOpenImageViewer } from '@/functions/interface/openImageViewer';
import { callablePushCollectionDOM } from '@/functions/interface/pushCollectionDOM';
import { arithmeticOperation } from '@/functions/logic/arithmetic';
import { concatBuilder } from '@/functions/logic/concat';
import { conditionalBuilder } from '@/functions/logic/conditional';
import { dateText } from '@/functions/logic/dateText';
import { callableGlobalFormatterBuilder } from '@/functions/logic/globalFormatter';

import { prepareApp, type Definition } from '../../test/prepareApp';

import { Shelf } from './Shelf';

const callables = {
  arithmetic: arithmeticOperation,
  concat: concatBuilder(),
  conditional: conditionalBuilder(),
  globalFormatter: callableGlobalFormatterBuilder(dateText),
  modifyDOM: modifyControl,
  pushCollectionDOM: callablePushCollectionDOM,
  showImageViewer: callableOpenImageViewer,
};

const place = document.getElementById('root')!;
let show: (page: ReactNode) => void;
/** Number of component renders since the last press. */
let drawn = 0;

const counting = (Part: ComponentType<any>) =>
  function Counted(props: object) {
    drawn += 1;
    return createElement(Part, props);
  };
const CountingRender = Object.fromEntries(
  Object.entries(Render).map(([kind, Part]) => [kind, counting(Part as ComponentType<any>)]),
) as unknown as typeof Render;

registerRootComponent(function Host() {
  const [page, setPage] = useState<ReactNode>();
  useEffect(() => void (show = setPage), []);
  return page;
});

/** Resolves with the time at which the text first appears on the page. */
const appears = (text: string) =>
  new Promise<number>((resolve) => {
    const look = () => {
      if (!place.textContent.includes(text)) return;
      observer.disconnect();
      void place.offsetHeight; // forces the layout, which is part of the measured time
      resolve(performance.now());
    };
    const observer = new MutationObserver(look);
    observer.observe(place, { childList: true, characterData: true, subtree: true });
  });

async function timeToDraw(Page: ComponentType, lastText: string) {
  show(undefined);
  await new Promise((resolve) => setTimeout(resolve, 50));
  const end = appears(lastText);
  const start = performance.now();
  show(<Page />);
  return (await end) - start;
}

const open = async (definition: Definition, lastText: string, isCounting = false) => {
  const window = { width: innerWidth, height: innerHeight };
  const context = {
    dimentions: { window, screen: window },
    ...(isCounting && { Render: CountingRender }),
  };
  const { Pages } = await prepareApp(structuredClone(definition), { callables, context });
  return timeToDraw(Pages, lastText);
};

/** Waits for a press. Returns the time until each text appears, and counts frames and renders. */
async function press(...texts: string[]) {
  const start = await new Promise<number>((resolve) =>
    document.addEventListener('touchend', () => resolve(performance.now()), {
      capture: true,
      once: true,
    }),
  );
  drawn = 0;
  let frames = 0;
  const countFrame = () => {
    frames += 1;
    frame = requestAnimationFrame(countFrame);
  };
  let frame = requestAnimationFrame(countFrame);
  const times = await Promise.all(texts.map(appears));
  cancelAnimationFrame(frame);
  return { times: times.map((time) => time - start), frames: frames + 1, drawn };
}

/** Returns the share of frames that the browser drops during this time, at 60 per second. */
async function watchFrames(milliseconds: number) {
  const times: number[] = [];
  const note = (time: number) => {
    times.push(time);
    if (time - times[0]! < milliseconds) requestAnimationFrame(note);
  };
  requestAnimationFrame(note);
  await new Promise((resolve) => setTimeout(resolve, milliseconds + 200));
  const all = Math.round((times.at(-1)! - times[0]!) / (1000 / 60));
  return 1 - (times.length - 1) / all;
}

const bench = {
  open,
  openByHand: (rows: number, lastText: string) => timeToDraw(() => <Shelf rows={rows} />, lastText),
  press,
  watchFrames,
};
export type PagesBench = typeof bench;
Object.assign(globalThis, { bench });
