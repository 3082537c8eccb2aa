import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';

/** One widget as the dashboards draw it, for figures that another area has counted itself. */
export const RichWidget = loadableWithRetry(async () => {
  const { RichWidgetCard } = await import('#src/reports/widgets/RichWidgetCard.tsx');
  return { default: RichWidgetCard };
});
