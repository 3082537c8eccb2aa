interface Point {
  lat: number;
  lng: number;
}

/** Runs in the page: it is sent as its own text, so it may use nothing from outside. The streets are made up. */
export function defineDrawnMap() {
  return class DrawnMap {
    element: { innerHTML: string };
    center: Point;
    zoom: number;

    constructor(element: { innerHTML: string }, { center, zoom }: { center: Point; zoom: number }) {
      this.element = element;
      this.center = center;
      this.zoom = zoom;
      this.draw();
    }

    getZoom() {
      return this.zoom;
    }

    setZoom(zoom: number) {
      this.zoom = Math.min(Math.max(zoom, 1), 20);
      this.draw();
    }

    setCenter(center: Point) {
      this.center = center;
      this.draw();
    }

    /** It has no labels that a style could hide. */
    setOptions() {}

    draw() {
      const [lat, lng, zoom] = [Number(this.center.lat), Number(this.center.lng), Number(this.zoom)];
      const streets = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 240 240"><path d="M130 20h90v70h-90z" fill="#cfe8cf"/><path d="M20 150h50v60H20z" fill="#cfe2f3"/><path d="M0 60h120M180 100v140M80 100v140M120 170h120" stroke="#fff" stroke-width="4"/><path d="M0 104h240M116 0v240M0 0h240M0 240h240M0 0v240M240 0v240" stroke="#fff" stroke-width="9"/></svg>`;
      const side = 240 * 1.4 ** (zoom - 15);
      const shift = (degrees: number) => `calc(50% + ${((degrees * 100) % 1) * side}px)`;
      const ground = `#ecebe7 url('data:image/svg+xml,${encodeURIComponent(streets)}') ${shift(-lng)} ${shift(lat)} / ${side}px`;
      this.element.innerHTML = `<div style="position:absolute;inset:0;background:${ground}"><span dir="ltr" style="position:absolute;left:8px;top:8px;padding:2px 6px;border-radius:4px;background:#fff;color:#333;font:12px sans-serif">${lat.toFixed(4)}, ${lng.toFixed(4)} · zoom ${zoom}</span></div>`;
    }
  };
}
