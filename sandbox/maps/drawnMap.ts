/**
 * Draws a made-up street map in an element and lets the pointer drag it. The picture follows from
 * centre and zoom: the constructor, `setZoom` and `setCenter` store them and call `draw`, which
 * replaces the element's content. A drag goes through `setCenter` too, and listeners for `dragend`
 * are told when the pointer is lifted.
 */
interface Point {
  lat: number;
  lng: number;
}

interface PointerPlace {
  clientX: number;
  clientY: number;
  pointerId: number;
}

/** As much of an element as the map needs. */
interface Ground {
  innerHTML: string;
  style: Record<string, string>;
  setPointerCapture: (pointerId: number) => void;
  addEventListener: (event: string, listener: (event: PointerPlace) => void) => void;
}

/** Runs in the page: it is sent as its own text, so it may use nothing from outside. The streets are made up. */
export function defineDrawnMap() {
  return class DrawnMap {
    element: Ground;
    center: Point;
    zoom: number;
    listeners: { event: string; tell: () => void }[] = [];

    constructor(element: Ground, { center, zoom }: { center: Point; zoom: number }) {
      this.element = element;
      this.center = center;
      this.zoom = zoom;
      this.draw();
      this.heedDragging();
    }

    getZoom() {
      return this.zoom;
    }

    setZoom(zoom: number) {
      this.zoom = Math.min(Math.max(zoom, 1), 20);
      this.draw();
    }

    /**
     * Gives functions where `setCenter` takes plain numbers. They keep the place of this call, so
     * later dragging doesn't change them.
     */
    getCenter() {
      const { lat, lng } = this.center;
      return { lat: () => lat, lng: () => lng };
    }

    setCenter(center: Point) {
      this.center = center;
      this.draw();
    }

    addListener(event: string, tell: () => void) {
      const listener = { event, tell };
      this.listeners.push(listener);
      return { remove: () => void this.listeners.splice(this.listeners.indexOf(listener), 1) };
    }

    /** The real map uses this to hide labels, and there are none here. */
    setOptions() {}

    /** How wide a hundredth of a degree is. */
    side() {
      // At zoom 15 this is 240 pixels, the drawing's own width, and each step multiplies it by
      // 1.4: zoom 17 gives 470.4.
      return 240 * 1.4 ** (this.zoom - 15);
    }

    heedDragging() {
      const { element } = this;
      let last: PointerPlace | undefined;
      element.style.touchAction = 'none';
      element.style.cursor = 'grab';
      element.addEventListener('pointerdown', (event) => {
        last = event;
        // Without this, the moves and the release would go elsewhere once the pointer leaves the
        // element, and the drag wouldn't end.
        element.setPointerCapture(event.pointerId);
      });
      element.addEventListener('pointermove', (event) => {
        if (!last) return;
        const degrees = 0.01 / this.side();
        const { lat, lng } = this.center;
        // The ground follows the pointer: at zoom 15, dragging 24 pixels to the right lowers the
        // longitude by 0.001.
        this.setCenter({
          lat: lat + (event.clientY - last.clientY) * degrees,
          lng: lng - (event.clientX - last.clientX) * degrees,
        });
        last = event;
      });
      element.addEventListener('pointerup', () => {
        last = undefined;
        // A copy, because a listener may remove itself while the loop runs, and the next one would
        // be skipped.
        for (const { event, tell } of [...this.listeners]) if (event === 'dragend') tell();
      });
    }

    draw() {
      const [lat, lng, zoom] = [Number(this.center.lat), Number(this.center.lng), Number(this.zoom)];
      const streets = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 240 240"><path d="M130 20h90v70h-90z" fill="#cfe8cf"/><path d="M20 150h50v60H20z" fill="#cfe2f3"/><path d="M0 60h120M180 100v140M80 100v140M120 170h120" stroke="#fff" stroke-width="4"/><path d="M0 104h240M116 0v240M0 0h240M0 240h240M0 0v240M240 0v240" stroke="#fff" stroke-width="9"/></svg>`;
      const side = this.side();
      // The drawing repeats every hundredth of a degree, so only the fraction counts: longitude
      // -0.1515 gives 15.15, then 0.15, and 36 pixels at zoom 15.
      const shift = (degrees: number) => `calc(50% + ${((degrees * 100) % 1) * side}px)`;
      const ground = `#ecebe7 url('data:image/svg+xml,${encodeURIComponent(streets)}') ${shift(-lng)} ${shift(lat)} / ${side}px`;
      this.element.innerHTML = `<div style="position:absolute;inset:0;background:${ground}"><span dir="ltr" style="position:absolute;left:8px;top:8px;padding:2px 6px;border-radius:4px;background:#fff;color:#333;font:12px sans-serif">${lat.toFixed(4)}, ${lng.toFixed(4)} · zoom ${zoom}</span></div>`;
    }
  };
}
