import '#src/design-system/table/table.css';
import './listTable.css';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';

/** The element around a `thead` and a `tbody` of `TableRow`s. `HorizontalScrollTable` is its frame. */
export const ListTable = (props: HtmlProps<'table'>) => <table {...getHtmlProps(props, 'list-table')} />;

export function TableFooter({ colSpan = 1, children, ...rest }: HtmlProps<'tfoot', { colSpan?: number }>) {
  return (
    <tfoot {...getHtmlProps(rest)}>
      <tr className="l-tab__row list-table__row l-tab__footer-row">
        <td className="l-tab__cell list-table__cell" colSpan={colSpan}>
          {children}
        </td>
      </tr>
    </tfoot>
  );
}
