/*
 * Shows a trail of two links that ends in the current page, which has no link.
 */
import { Breadcrumbs } from './Breadcrumbs.tsx';

export default {
  Trail: () => (
    <Breadcrumbs>
      <Breadcrumbs.Item text="Catalogue" linkTo="/dev/gallery/breadcrumbs?at=catalogue" />
      <Breadcrumbs.Item text="Services" linkTo="/dev/gallery/breadcrumbs?at=services" />
      <Breadcrumbs.Item text="Balayage" isSelected />
    </Breadcrumbs>
  ),
};
