interface MathTortureFixture {
  id: string;
  label: string;
  /** Known to strain the renderer. */
  risk?: true;
  markdown: string;
}

const FORMULA = String.raw`\frac{-b \pm \sqrt{b^2 - 4ac}}{2a}`;

export const MATH_TORTURE_FIXTURES: readonly MathTortureFixture[] = [
  {
    id: 'chem-mhchem',
    label: String.raw`Chemistry — mhchem \ce{...} (inline + display, arrow with condition)`,
    risk: true,
    markdown: String.raw`Suyun iyonlaşması $\ce{2H2O <=> H3O+ + OH-}$ dengesiyle, nötrleşme ise $\ce{H+ + OH- -> H2O}$ tepkimesiyle gösterilir. Ortamı asidik yapan tanecik $\ce{H3O+}$ iyonudur.

$$\ce{CaCO3 ->[\Delta] CaO + CO2 ^}$$`,
  },
  {
    id: 'physics-vectors',
    label: String.raw`Physics vectors — \vec, \hat, \overrightarrow, |v| magnitude`,
    markdown: String.raw`Hız vektörü $\vec{v}$, birim vektörler $\hat{\imath}$ ve $\hat{\jmath}$ ile yazılır; $\overrightarrow{AB}$ ise A'dan B'ye uzanır.

$$\vec{v} = v_x\hat{\imath} + v_y\hat{\jmath} \qquad \vec{F} = m\vec{a} \qquad \left|\vec{v}\right| = \sqrt{v_x^2 + v_y^2}$$`,
  },
  {
    id: 'matrices',
    label: 'Matrices — bmatrix + pmatrix with row separators',
    markdown: String.raw`Determinant köşegenlerden bulunur: $\det A = 1 \cdot 4 - 2 \cdot 3 = -2$.

$$\begin{bmatrix} 1 & 2 \\ 3 & 4 \end{bmatrix} \begin{pmatrix} 0 & 1 \\ 1 & 0 \end{pmatrix} = \begin{bmatrix} 2 & 1 \\ 4 & 3 \end{bmatrix}$$`,
  },
  {
    id: 'aligned-env',
    label: 'Aligned environment — multi-line derivation with & anchors',
    risk: true,
    markdown: String.raw`Denklemi adım adım çözelim:

$$\begin{aligned} 2(x + 3) &= 4x - 2 \\ 2x + 6 &= 4x - 2 \\ 8 &= 2x \\ x &= 4 \end{aligned}$$`,
  },
  {
    id: 'text-turkish',
    label: String.raw`\text{} with Turkish words inside display math`,
    risk: true,
    markdown: String.raw`Bir $A$ olayının olasılığı, istenen durumların tüm durumlara oranıdır.

$$P(A) = \frac{\text{istenen çıktı sayısı}}{\text{tüm olası çıktıların sayısı}}$$`,
  },
  {
    id: 'nested-frac',
    label: String.raw`Deeply nested \frac — continued fraction, 5 levels`,
    markdown: String.raw`Sürekli kesir içten dışa doğru açılır:

$$1 + \frac{1}{1 + \frac{1}{1 + \frac{1}{1 + \frac{1}{1 + \frac{1}{2}}}}} = \frac{21}{13}$$`,
  },
  {
    id: 'inline-runs',
    label: 'Long inline $...$ runs woven through Turkish prose',
    markdown: String.raw`Bir dizinin ilk terimi $a_1$, ortak farkı $d$ ise genel terimi $a_n = a_1 + (n-1)d$ olur. İlk $n$ terimin toplamı $S_n = \frac{n(a_1 + a_n)}{2}$ ile bulunur. Geometrik dizide ortak çarpan $r$ için $a_n = a_1 r^{n-1}$ yazılır ve $|r| < 1$ olduğunda toplam $S_\infty = \frac{a_1}{1-r}$ değerine yaklaşır. Örneğin $a_1 = 3$ ve $r = \frac{1}{2}$ için $S_\infty = 6$ çıkar; $r = 2$ alınırsa toplam sınırsız büyür.`,
  },
  {
    id: 'table-math',
    label: 'GFM table with inline math in every cell',
    markdown: String.raw`Temel türev kuralları:

| Fonksiyon | Türev | Örnek |
| --- | --- | --- |
| $x^n$ | $nx^{n-1}$ | $(x^3)' = 3x^2$ |
| $\sin x$ | $\cos x$ | $(\sin 2x)' = 2\cos 2x$ |
| $e^x$ | $e^x$ | $(e^{3x})' = 3e^{3x}$ |
| $\ln x$ | $\frac{1}{x}$ | $(\ln 5x)' = \frac{1}{x}$ |`,
  },
  {
    id: 'blockquote-display',
    label: 'Display math inside a blockquote',
    markdown: `> Pisagor bağıntısı dik üçgende geçerlidir.
>
> $$a^2 + b^2 = c^2$$
>
> Burada $c$ hipotenüsün uzunluğudur.`,
  },
  {
    id: 'd1-a-raw',
    label: 'A · the bug — $$ indented inside a list item → raw source (renderer limitation)',
    markdown: `4. Kökleri formülle bul:
   $$${FORMULA}$$
5. Kökleri denklemde yerine koy.`,
  },
  {
    id: 'd1-b-column-zero',
    label: 'B · works — $$ at column 0, own line → centred display block',
    markdown: `Kökleri formülle bul:

$$${FORMULA}$$

Sonra kökleri denklemde yerine koy.`,
  },
  {
    id: 'd1-c-inline',
    label: 'C · the fix — same formula as inline $…$ inside the list item → renders',
    markdown: `4. Kökleri formülle bul:
   $${FORMULA}$
5. Kökleri denklemde yerine koy.`,
  },
  {
    id: 'd1-d-control',
    label: 'D · control — inline math in a plain paragraph (known good)',
    markdown: String.raw`Diskriminant $\Delta = b^2 - 4ac$ ile bulunur; $\Delta < 0$ ise gerçek kök yoktur.`,
  },
];
