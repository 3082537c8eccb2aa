import { useCallback, useRef, useState } from 'react';

interface YAxis {
  yAxisTickMargin: number;
  yAxisFirstTickOffset?: number;
  yAxisContainerQuerySelector?: string;
}

/** The room that the y axis needs for its texts. It is measured when the caller says so, never while drawing. */
export function useYAxisWidth({
  yAxisTickMargin,
  yAxisFirstTickOffset = 0,
  yAxisContainerQuerySelector = '[data-chart-axis=y]',
}: YAxis) {
  const chart = useRef<Element>(null);
  const [yAxisWidth, setYAxisWidth] = useState<number>();
  const room = yAxisTickMargin + yAxisFirstTickOffset;

  const updateYAxisWidth = useCallback(() => {
    const axis = chart.current?.querySelector(yAxisContainerQuerySelector);
    if (axis) setYAxisWidth(Math.ceil(axis.getBoundingClientRect().width) + room);
  }, [yAxisContainerQuerySelector, room]);

  const setChartRef = useCallback(
    (element: Element | null) => {
      if (element) chart.current = element;
      updateYAxisWidth();
    },
    [updateYAxisWidth],
  );
  return { yAxisWidth, updateYAxisWidth, setChartRef };
}
