/** Runs in the page: the class names in use that no style sheet mentions. */
export function classesWithoutRule(): string[] {
  // Names that other code looks for; they have no styles of their own. The colours of a day's box are set when it is
  // drawn.
  const MARKERS = /^(group|group-wrapper|hasError|selectTextDisabled|rtl-icon|isVisible|--past|--today)$/;
  const known = new Set<string>();

  function collect(rules: CSSRuleList) {
    for (const rule of rules) {
      if (rule instanceof CSSStyleRule) {
        for (const [, name] of rule.selectorText.matchAll(/\.((?:\\.|[\w-]|[^ -~\s])+)/g)) {
          known.add(name!.replace(/\\(.)/g, '$1'));
        }
      }
      if ('cssRules' in rule) collect(rule.cssRules as CSSRuleList);
    }
  }

  for (const sheet of [...document.styleSheets, ...document.adoptedStyleSheets]) {
    try {
      collect(sheet.cssRules);
    } catch {
      // A style sheet of another origin can't be read.
    }
  }
  const used = new Set(
    [...document.querySelectorAll('[class]')].flatMap((element) => [...element.classList]),
  );
  return [...used].filter((name) => !known.has(name) && !MARKERS.test(name));
}
