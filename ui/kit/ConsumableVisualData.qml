// What stands for "loci" or "hearts" in a popup. The same art serves both themes.
Art {
    property string kind: "loci"

    art: ({ loci: "coin", hearts: "heart" })[kind]
}
