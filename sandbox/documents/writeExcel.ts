/*
 * Turns sheets into an Excel file, kept in memory as a Buffer.
 */
import writeExcelFile from 'write-excel-file/node';
import { excelSheets, type Sheet } from '#src/core/files/sheet.ts';

export const writeExcel = (sheets: readonly Sheet[]): Promise<Buffer> =>
  writeExcelFile(excelSheets(sheets)).toBuffer();
