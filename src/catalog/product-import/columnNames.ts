import type { ProductImportColumn } from '#src/catalog/wire.ts';

/**
 * The names that price lists and other programs give these columns, in every language that the application supports,
 * since a supplier's file needn't be in the page's language. Earlier names take priority.
 */
export const COLUMN_NAMES: Record<ProductImportColumn, string> = {
  product_name: `Product name, Name, Product, Title, Produktname, Produkt, Artikel, Artikelname, Bezeichnung,
    Název produktu, Název, اسم المنتج, المنتج, Nom du produit, Produit, Article, Désignation, Nom,
    Nombre del producto, Producto, Artículo, Nombre, Nome del prodotto, Prodotto, Articolo, Nome do produto, Produto, Nome`,
  brand: `Brand, Marke, Hersteller, Značka, Výrobce, العلامة التجارية, الماركة, Marque, Marca`,
  category: `Category, Kategorie, Warengruppe, الفئة, التصنيف, Catégorie, Famille, Categoría, Categoria`,
  barcode: `Barcode, EAN, UPC, GTIN, Strichcode, EAN-Code, Čárový kód, الباركود, Code-barres, Code barre, Code EAN, Gencod,
    Código de barras, Código EAN, Codice a barre, Codice EAN`,
  sku: `SKU, Artikelnummer, Artikel-Nr., Art.-Nr., Kód zboží, Kód, رمز الصنف, Référence, Réf.,
    Referencia, Ref., Código, Codice articolo, Codice, Referência, Código do produto`,
  description: `Description, Beschreibung, Popis, الوصف, Descripción, Descrizione, Descrição`,
  measure_type: `Measure, Unit, Maß, Maßeinheit, Einheit, Jednotka, وحدة القياس, الوحدة, Mesure, Unité,
    Medida, Unidad, Misura, Unità di misura, Unità, Unidade, Unidade de medida`,
  measure_value: `Amount, Size, Inhalt, Obsah, المقدار, الحجم, Contenance, Contenu, Contenido, Tamaño, Contenuto, Formato,
    Conteúdo, Tamanho`,
  supply_price: `Supply price, Cost, Cost price, Einkaufspreis, EK-Preis, EK, Nákupní cena, سعر التوريد, سعر الشراء, التكلفة,
    Prix d’achat, Prix d’achat HT, Coût, Precio de compra, Precio de costo, Precio de coste, Costo, Coste,
    Prezzo di acquisto, Prezzo d’acquisto, Preço de custo, Preço de compra, Custo`,
  retail_price: `Retail price, Price, Verkaufspreis, VK-Preis, VK, Preis, Prodejní cena, Cena, سعر البيع, السعر,
    Prix de vente, Prix de vente TTC, Prix TTC, Prix, Precio de venta, PVP, Precio,
    Prezzo di vendita, Prezzo al pubblico, Prezzo, Preço de venda, Preço`,
  supplier: `Supplier, Lieferant, Dodavatel, المورّد, Fournisseur, Proveedor, Fornitore, Fornecedor`,
  quantity: `Quantity, Stock, Qty, Menge, Bestand, Lagerbestand, Množství, Skladem, الكمية, المخزون,
    Quantité, Quantité en stock, Qté, Cantidad, Existencias, Cant., Quantità, Giacenza, Qtà, Quantidade, Estoque, Qtd.`,
  reorder_point: `Reorder point, Meldebestand, Mindestbestand, Minimální zásoba, حد إعادة الطلب, Seuil de réassort, Stock minimum,
    Punto de reposición, Stock mínimo, Scorta minima, Ponto de reposição, Estoque mínimo`,
  reorder_quantity: `Reorder quantity, Nachbestellmenge, Objednací množství, كمية إعادة الطلب, Quantité de réassort,
    Cantidad a reponer, Quantità da riordinare, Quantidade de reposição`,
};
