import type {
  BottomMenuSheet,
  Container,
  Control,
  ControlEvent,
  Page,
  SideMenu,
} from './controlRecords';
import type { AuthoredEvent } from './dsl';

type EventOf<C> = C extends { events?: ControlEvent<infer T>[] } ? T : never;

/** A control as pages write it. Events contain the steps themselves, not their ids. */
export type Source<C> = C extends { tag: string }
  ? Omit<C, 'id' | 'events' | 'controls'> & {
      id?: string;
      events?: AuthoredEvent<EventOf<C>>[];
      controls?: ControlSource[];
    }
  : never;

export type ControlSource = Source<Control>;
export type SideMenuSource = Source<SideMenu>;

export type PageSource = Omit<Source<Page>, 'id' | 'topNavigationBar' | 'bottomMenuSheet'> & {
  id: string;
  topNavigationBar?: Omit<Source<Container>, 'tag'> & { tag: 'topNavBar'; active?: boolean };
  bottomMenuSheet?: Source<BottomMenuSheet>;
};
