/** One finger, mouse or keyboard, as the WebDriver protocols name what it does. */
export interface InputSource {
  type: 'pointer' | 'key';
  id: string;
  parameters?: { pointerType: 'mouse' | 'touch' };
  actions: Record<string, unknown>[];
}

/** A browser with one window. */
export interface Driver {
  open: (url: string) => Promise<unknown>;
  /** Gives what the script in the page returns. */
  evaluate: (script: string) => Promise<string>;
  act: (sources: InputSource[]) => Promise<unknown>;
  resize: (width: number, height: number) => Promise<unknown>;
  /** As base64. */
  screenshot: () => Promise<string>;
  close: () => Promise<void>;
}
