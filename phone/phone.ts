import { performance } from 'node:perf_hooks';
import { setTimeout as pause } from 'node:timers/promises';
import { type App, type Installation, startApp } from './app';
import type { Launch, Storage } from './native/area';
import { isDisabled, isField, Screen } from './screen';
import type { View } from './views';

/** Long enough for a machine that has much else to do. */
const PATIENCE = 60_000;

/** Nobody presses sooner after something has appeared; the app would take it for a double tap. */
const REACTION = 350;

const PUSH_TASK = 'ReactNativeFirebaseMessagingHeadlessTask';

/** A phone on which the app is installed, and what a student does with it. */
export class Phone {
  readonly errors: string[] = [];
  /** It outlives the app. */
  private readonly storage: Storage = { stores: new Map(), keys: new Map() };
  private running: App | undefined;

  constructor(private readonly installation: Installation) {}

  private get app(): App {
    if (!this.running) throw new Error('The app is not running');
    return this.running;
  }

  /** @param records by store and key, as a browser keeps them */
  keep(records: Record<string, string>): void {
    for (const [name, text] of Object.entries(records)) {
      const [store = '', key = ''] = name.split('\\');
      const values = this.storage.stores.get(store) ?? new Map();
      this.storage.stores.set(store, values.set(key, text));
    }
  }

  private run(launch: Launch): App {
    this.end();
    const report = (error: string) => this.errors.push(error);
    this.running = startApp(this.installation, this.storage, launch, report);
    return this.running;
  }

  /** Opens the app from its icon, or by a link or a notification; one that is running ends. */
  open(launch: Launch = {}): void {
    const surface = { rootTag: 1, initialProps: {}, fabric: true };
    this.run(launch).call('AppRegistry', 'runApplication', 'main', surface);
  }

  /** The system ends the app, as it does whenever it likes. */
  end(): void {
    this.running?.end();
    this.running = undefined;
  }

  describe(): string {
    if (!this.running) return '  (the app is not running)';
    const { dialog } = this.running.state;
    return dialog ? `  ${dialog.describe()}` : new Screen(this.running.views).describe();
  }

  private async waitFor<T>(what: string, look: () => T | undefined | false): Promise<T> {
    const end = Date.now() + PATIENCE;
    do {
      const found = look();
      if (found) return found;
      await pause(30);
    } while (Date.now() < end);
    throw new Error(`${what}: waited in vain. On the screen:\n${this.describe()}`);
  }

  private find(name: string, isReady: (view: View) => boolean): Promise<View> {
    return this.waitFor(`"${name}"`, () => {
      const view = new Screen(this.app.views).find(name);
      return view && isReady(view) && view;
    });
  }

  async see(text: string): Promise<void> {
    const { state, views } = this.app;
    await this.waitFor(`"${text}"`, () =>
      state.dialog ? state.dialog.describe().includes(text) : new Screen(views).shows(text),
    );
  }

  /** @param name a test id, a label or a text */
  async press(name: string): Promise<void> {
    const isPressable = (view: View) => !isDisabled(view);
    await this.find(name, isPressable);
    await pause(REACTION);
    const view = await this.find(name, isPressable);
    const touchAt = (timestamp: number) => ({
      identifier: 0,
      // Two presses at one place would be a double tap.
      pageX: (view.tag * 37) % 400,
      pageY: (view.tag * 53) % 800,
      locationX: 5,
      locationY: 5,
      timestamp,
      target: view.tag,
      targetSurface: 1,
    });
    const start = touchAt(performance.now());
    const end = touchAt(start.timestamp + 60);
    const { views } = this.app;
    views.send(view, 'topTouchStart', { ...start, touches: [start], changedTouches: [start] });
    await pause(60);
    views.send(view, 'topTouchEnd', { ...end, touches: [], changedTouches: [end] });
  }

  async pressInDialog(button: string): Promise<void> {
    const { state } = this.app;
    const dialog = await this.waitFor(`A dialog with "${button}"`, () =>
      state.dialog?.has(button) ? state.dialog : undefined,
    );
    state.dialog = undefined;
    dialog.press(button);
  }

  async type(name: string, text: string): Promise<void> {
    const view = await this.find(name, isField);
    const { views } = this.app;
    const selection = { start: text.length, end: text.length };
    views.send(view, 'topFocus', { target: view.tag });
    views.send(view, 'topChange', { text, eventCount: 1, target: view.tag, selection });
  }

  pressBack(): void {
    const { state, call } = this.app;
    if (!state.dialog) call('RCTDeviceEventEmitter', 'emit', 'hardwareBackPress');
    else if (state.dialog.dismiss()) state.dialog = undefined;
  }

  async seeOtherApps(): Promise<void> {
    const { state } = this.app;
    await this.waitFor('Other apps', () => state.isInBackground);
  }

  private changePhase(phase: 'background' | 'foreground'): void {
    const { state, call, emit } = this.app;
    state.isInBackground = phase === 'background';
    const change = { app_state: state.isInBackground ? 'background' : 'active' };
    call('RCTDeviceEventEmitter', 'emit', 'appStateDidChange', change);
    emit('AppLifecycle', 'onPhaseChange', { phase });
  }

  leave(): void {
    this.changePhase('background');
  }

  comeBack(): void {
    this.changePhase('foreground');
  }

  follow(link: string): void {
    this.app.call('RCTDeviceEventEmitter', 'emit', 'url', { url: link });
  }

  /** A push message comes while the app is closed: its script runs without a screen. */
  async receiveWhileClosed(message: object): Promise<void> {
    const task = 1;
    const { call, state } = this.run({});
    call('AppRegistry', 'startHeadlessTask', task, PUSH_TASK, message);
    await this.waitFor('The end of the push task', () => state.finishedTasks.has(task));
  }
}
