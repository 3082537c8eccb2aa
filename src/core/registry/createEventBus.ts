import { createNanoEvents } from 'nanoevents';

type Handlers = Record<string, (...payload: never[]) => void>;

/** An event emitter whose `on` returns its own undo, and that can also remove a handler by name. */
export function createEventBus<Events extends { [Name in keyof Events]: Handlers[string] }>() {
  const emitter = createNanoEvents<Events>();
  return {
    on: <Name extends keyof Events>(name: Name, handler: Events[Name]) => emitter.on(name, handler),
    off<Name extends keyof Events>(name: Name, handler: Events[Name]) {
      const handlers: Events[Name][] | undefined = emitter.events[name];
      const at = handlers?.indexOf(handler) ?? -1;
      if (at >= 0) handlers?.splice(at, 1);
    },
    emit: <Name extends keyof Events>(name: Name, ...payload: Parameters<Events[Name]>) =>
      emitter.emit(name, ...payload),
  };
}
