import type { Clock } from './engine.ts';

interface View {
  tag: number;
  type: string;
  props: Record<string, unknown>;
  /** React's own record of it, to which events are sent. */
  instance: unknown;
  children: View[];
}

type SendEvent = (instance: unknown, event: string, data: object) => void;

const PRIORITIES = {
  unstable_DefaultEventPriority: 16,
  unstable_DiscreteEventPriority: 1,
  unstable_ContinuousEventPriority: 4,
  unstable_IdleEventPriority: 268435456,
};
const SCREEN = [0, 0, 390, 844, 0, 0];
const PICTURE = { source: { width: 100, height: 100, url: '' }, cacheType: 'none' };

const textOf = (view: View): string =>
  view.type === 'RCTRawText' ? String(view.props.text) : view.children.map(textOf).join(' ');

const isModal = ({ type }: View) => /ModalHostView/.test(type);
const isText = ({ type }: View) => type === 'RCTText';
/** What the phone tells a view that is pressed, by finger or by ear. */
function pressOf({ props }: View): [event: string, data?: object] | undefined {
  if (props.onClick) return ['topClick'];
  if (props.onAccessibilityTap) return ['topAccessibilityTap'];
  const actions = props.accessibilityActions as { name: string }[] | undefined;
  const actionName = 'activate';
  if (actions?.some(({ name }) => name === actionName))
    return ['topAccessibilityAction', { actionName }];
}

const isSilent = ({ props }: View) =>
  props.accessibilityElementsHidden === true ||
  props.importantForAccessibility === 'no-hide-descendants';

/** Its own, else that of all that lies in it. */
const nameOf = (view: View): string =>
  isSilent(view)
    ? ''
    : String(
        view.props.accessibilityLabel ||
          (view.type === 'RCTRawText'
            ? view.props.text
            : view.children
                .map(nameOf)
                .filter(Boolean)
                .join(isText(view) ? '' : ', ')),
      );

/** What React Native draws on: a tree of plain records, in which every view is as large as the screen. */
export class Views {
  #roots: View[] = [];
  #shown = new Set<number>();
  #openModals = new Set<number>();
  /** What did not change is the same record as before, with all that lies in it. */
  #drawn = new WeakSet<View>();
  #send: SendEvent = () => {};
  readonly #clock: Clock;

  constructor(clock: Clock) {
    this.#clock = clock;
    const copy = (view: View, changes: Partial<View>): View => ({ ...view, ...changes });
    const tellSize = (_: View, answer: (...size: number[]) => void) => answer(...SCREEN);
    const nothing = () => undefined;
    const manager = {
      createNode: (
        tag: number,
        type: string,
        _root: number,
        props: View['props'] | null,
        instance: unknown,
      ) => ({
        tag,
        type,
        props: props ?? {},
        instance,
        children: [],
      }),
      cloneNode: (view: View) => copy(view, { children: [...view.children] }),
      cloneNodeWithNewChildren: (view: View, children: View[] = []) =>
        copy(view, { children: [...children] }),
      cloneNodeWithNewProps: (view: View, props: object) =>
        copy(view, { props: { ...view.props, ...props }, children: [...view.children] }),
      cloneNodeWithNewChildrenAndProps: (view: View, ...changes: (View[] | object)[]) => {
        const children = changes.find((each) => Array.isArray(each)) ?? [];
        const props = changes.find((each) => !Array.isArray(each));
        return copy(view, { props: { ...view.props, ...props }, children: [...children] });
      },
      appendChild: (view: View, child: View) => {
        view.children.push(child);
        return view;
      },
      createChildSet: () => [],
      appendChildToSet: (set: View[], child: View) => set.push(child),
      completeRoot: (_root: number, set: View[]) => {
        this.#roots = set;
        this.#showAll(set);
      },
      registerEventHandler: (send: SendEvent) => {
        this.#send = send;
      },
      measure: tellSize,
      measureInWindow: tellSize,
      measureLayout: (
        _view: View,
        _other: View,
        _fail: () => void,
        answer: (...size: number[]) => void,
      ) => answer(...SCREEN),
      getBoundingClientRect: () => SCREEN,
      getRelativeLayoutMetrics: () => SCREEN,
      compareDocumentPosition: () => 0,
      findShadowNodeByTag_DEPRECATED: () => null,
      unstable_getCurrentEventPriority: () => PRIORITIES.unstable_DefaultEventPriority,
      ...PRIORITIES,
    };
    Object.assign(globalThis, {
      nativeFabricUIManager: new Proxy(manager, {
        get: (target, name) => Reflect.get(target, name) ?? nothing,
      }),
      // React Native asks for its own; the others only a shell of the app's own could bring.
      __nativeComponentRegistry__hasComponent: (name: string) => name.startsWith('RCT'),
      RN$LegacyInterop_UIManager_getConstants: () => ({}),
      RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({ NativeProps: {} }),
      RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({}),
    });
  }

  #showAll(views: View[]) {
    for (const view of views) {
      if (this.#drawn.has(view)) continue;
      this.#drawn.add(view);
      this.#show(view);
      this.#showAll(view.children);
    }
  }

  /** Tells a view what the phone tells it once it is drawn. */
  #show(view: View) {
    const { tag, type, props, instance } = view;
    const tell = (event: string, data: object) =>
      this.#clock.add(() => this.#send(instance, event, data));
    if (isModal(view)) {
      if (props.visible) this.#openModals.add(tag);
      // An iPhone says when it has slid away. Until then React Native keeps it.
      else if (this.#openModals.delete(tag)) tell('topDismiss', {});
    }
    if (this.#shown.has(tag)) return;
    this.#shown.add(tag);
    const [x, y, width, height] = SCREEN;
    const frame = { x, y, width, height };
    if (type === 'RNCSafeAreaProvider') {
      tell('topInsetsChange', { insets: { top: 24, left: 0, right: 0, bottom: 16 }, frame });
    }
    if (props.onLayout) tell('topLayout', { layout: frame });
    if (/Image/.test(type)) tell('topLoad', { ...PICTURE });
  }

  *#all(views = this.#roots, above: View[] = []): Generator<View[]> {
    for (const view of views) {
      const way = [view, ...above];
      yield way;
      yield* this.#all(view.children, way);
    }
  }

  /** Presses what has this text, name or test id. */
  press(label: string) {
    for (const way of this.#all()) {
      const { text, testID, accessibilityLabel } = way[0]!.props;
      if (![text, testID, accessibilityLabel].includes(label)) continue;
      const button = way.find(pressOf);
      if (button) {
        const [event, data = {}] = pressOf(button)!;
        this.#send(button.instance, event, data);
        return true;
      }
    }
    return false;
  }

  /** What is in front: neither on a covered screen nor in another tab. */
  #inFront() {
    const isCovered = ({ props }: View) =>
      props['aria-hidden'] === true || props.activityState === 0 || props.display === 'none';
    const seen = [...this.#all()].filter((way) => !way.some(isCovered));
    const [modal] = seen.findLast(([view]) => isModal(view!)) ?? [];
    return modal ? seen.filter((way) => way.includes(modal)) : seen;
  }

  /** Stop by stop, what VoiceOver or TalkBack says, and whether it can be pressed. */
  heard() {
    const stops: View[] = [];
    return this.#inFront().flatMap((way) => {
      const [view, ...above] = way as [View, ...View[]];
      if (way.some(isSilent) || above.some((each) => stops.includes(each))) return [];
      const { type, props } = view;
      const isField = /TextInput/.test(type);
      if (isText(view) ? !nameOf(view) : !props.accessible && !isField) return [];
      stops.push(view);
      return [
        {
          name: nameOf(view) || (isField ? String(props.placeholder ?? '') : ''),
          role: String(props.accessibilityRole ?? props.role ?? ''),
          state: props.accessibilityState,
          value: props.accessibilityValue ?? props.text,
          isControl: Boolean(pressOf(view)) || isField,
        },
      ];
    });
  }

  /** What can be pressed or filled in now. */
  usable() {
    return this.#inFront().flatMap(([view]) => {
      const { instance, type, props } = view!;
      const label = props.testID ?? props.accessibilityLabel ?? textOf(view!);
      const send = (event: string, data = {}) => this.#send(instance, event, data);
      const press = pressOf(view!);
      if (press) return [{ label, use: () => send(...press) }];
      if (!/TextInput/.test(type)) return [];
      const text = 'Anna 12';
      return [
        {
          label,
          use() {
            send('topFocus');
            send('topChange', { text, eventCount: 1 });
            send('topEndEditing', { text });
            send('topBlur');
          },
        },
      ];
    });
  }

  /** Screens of a tab that an iPhone shows as a sheet above everything. */
  sheetsOfTabs() {
    return [...this.#all()].flatMap(([screen, ...above]) =>
      screen!.props.stackPresentation === 'modal' &&
      above.some(({ type }) => /^RNSScreen(Navigation)?Container$/.test(type))
        ? [String(screen!.props.screenId)]
        : [],
    );
  }

  read() {
    return [...this.#all()].flatMap(([view]) =>
      view!.type === 'RCTRawText' ? [String(view!.props.text)] : [],
    );
  }
}
